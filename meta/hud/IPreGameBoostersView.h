#pragma once

#include "meta/levelflow/IInventoryIcons.h"
#include "presentation/screens/IView.h"

#include <vector>

namespace KorvaneModules::InventoryItems {
class IInventory;
}
namespace KorvaneModules::Quarlow {
class IBooster;
}
namespace Client {
class PreGameBoosterButton;
}

namespace Client::Quarlow {

class ILevelPreGameBoosters;

/// A view on which the player chooses the boosters for the next attempt.
class IPreGameBoostersView : public virtual KorvaneModules::ViewFramework::IView {
public:
    virtual const std::vector<Handle<PreGameBoosterButton>>& PreGameBoosterButtons() const = 0;
    /// Gives the booster the next free button, which selects it when it is unlocked and costs nothing. With no button
    /// left that is an error in the log, and the booster is neither offered nor selected.
    void InitializePreGameBoosterButton(Ref<ILevelPreGameBoosters> levelPreGameBoosters,
        Ref<KorvaneModules::Quarlow::IBooster> booster, const Icons::IInventoryIcons& inventoryIcons,
        KorvaneModules::InventoryItems::IInventory& inventory) const;
};

} // namespace Client::Quarlow
