#pragma once

#include "composition/ISystemComposer.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules {
namespace InventoryItems {
class IInventory;
}
namespace LevelAbstractions {
class ILevelProxy;
}
namespace Quarlow {
class IBooster;
class IBoosters;
} // namespace Quarlow
namespace ViewControllers {
class IViewControllerFactory;
}
} // namespace KorvaneModules

namespace Client::Quarlow {

/// How a selected booster will be paid for, unless a pass or a free one has come by then.
enum class BoosterSelectionState {
    SelectedNormally = 0, // one of the stock
    Unlimited = 1, // nothing
    Free = 2, // one free token
};

/// The boosters with which the next level begins: chosen before it, on several views, and paid for when play begins.
/// Main thread only.
class ILevelPreGameBoosters {
public:
    virtual ~ILevelPreGameBoosters() = default;

    /// It can be selected without buying any.
    virtual bool HasRequiredInventory(std::string_view boosterId) const = 0;
    virtual bool IsAlreadySelected(std::string_view boosterId) const = 0;
    /// Neither this nor the next changes how a selected one is paid for.
    virtual void SetAsSelected(std::string_view boosterId) = 0;
    virtual void RemoveAsSelected(std::string_view boosterId) = 0;
    virtual void SetAsSelectedIfUnlimitedOrFree(std::string_view boosterId) = 0;
    virtual bool IsLocked(std::string_view boosterId) const = 0;
    virtual bool IsFree(std::string_view boosterId) const = 0;
    virtual bool HasUnlimitedTime(std::string_view boosterId) const = 0;
    virtual int32_t GetUnlimitedTimeLeftInSeconds(std::string_view boosterId) const = 0;
    virtual int32_t AmountInInventory(std::string_view boosterId) const = 0;
    virtual void ClearAllSelected() = 0;
    virtual bool BoosterReadyToConsume(std::string_view boosterId) const = 0;
    /// Pays for all that are selected and gives them in the order of selection; none is selected afterwards.
    virtual std::vector<std::string> GetAndConsumeBoosters(std::string_view source) = 0;
    virtual std::vector<Ref<KorvaneModules::Quarlow::IBooster>> GetAvailablePreGameBoostersForLevel(
        const Ref<KorvaneModules::LevelAbstractions::ILevelProxy>& levelProxy) const = 0;
    /// Offers the booster for coins.
    virtual Fibers::Routine StartPurchaseFlow(std::string boosterId, std::string source) = 0;
};

class LevelPreGameBoosters final : public ILevelPreGameBoosters {
public:
    LevelPreGameBoosters(Ref<KorvaneModules::InventoryItems::IInventory> inventory,
        Ref<KorvaneModules::Quarlow::IBoosters> boosters,
        Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory);

    bool HasRequiredInventory(std::string_view boosterId) const override;
    bool IsAlreadySelected(std::string_view boosterId) const override;
    void SetAsSelected(std::string_view boosterId) override;
    void RemoveAsSelected(std::string_view boosterId) override;
    void SetAsSelectedIfUnlimitedOrFree(std::string_view boosterId) override;
    bool IsLocked(std::string_view boosterId) const override;
    bool IsFree(std::string_view boosterId) const override;
    bool HasUnlimitedTime(std::string_view boosterId) const override;
    int32_t GetUnlimitedTimeLeftInSeconds(std::string_view boosterId) const override;
    int32_t AmountInInventory(std::string_view boosterId) const override;
    void ClearAllSelected() override { selectedBoosters.Clear(); }
    bool BoosterReadyToConsume(std::string_view boosterId) const override { return IsAlreadySelected(boosterId); }
    std::vector<std::string> GetAndConsumeBoosters(std::string_view source) override;
    std::vector<Ref<KorvaneModules::Quarlow::IBooster>> GetAvailablePreGameBoostersForLevel(
        const Ref<KorvaneModules::LevelAbstractions::ILevelProxy>& levelProxy) const override;
    Fibers::Routine StartPurchaseFlow(std::string boosterId, std::string source) override;

private:
    const Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    const Ref<KorvaneModules::Quarlow::IBoosters> boosters;
    const Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory;
    OrderedMap<std::string, BoosterSelectionState> selectedBoosters;
};

class LevelPreGameBoostersSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    LevelPreGameBoostersSystem(Ref<KorvaneModules::InventoryItems::IInventory> inventory,
        Ref<KorvaneModules::Quarlow::IBoosters> boosters,
        Ref<KorvaneModules::ViewControllers::IViewControllerFactory> viewControllerFactory);

    Ref<ILevelPreGameBoosters> levelPreGameBoosters;

    static void Describe(TypeDescription<LevelPreGameBoostersSystem>& type);
};

} // namespace Client::Quarlow
