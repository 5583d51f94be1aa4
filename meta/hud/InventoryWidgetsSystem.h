#pragma once

#include "composition/ISystemComposer.h"
#include "meta/levelflow/LevelFlowNames.h"

#include <memory>

namespace Client::Quarlow {

/// Gives each inventory widget, on whichever view it comes into being, a controller for as long as it lives.
class InventoryWidgetsSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    InventoryWidgetsSystem(const Ref<KorvaneModules::InventoryItems::IInventory>& inventory,
        const Ref<KorvaneModules::ViewControllers::IViewControllerFactory>& viewControllerFactory,
        const Ref<KorvaneModules::Shop::IShopViewFlowFactory>& shopViewFlowFactory);
    ~InventoryWidgetsSystem() override;

    static void Describe(TypeDescription<InventoryWidgetsSystem>& type);

private:
    struct Handlers;
    const std::unique_ptr<Handlers> handlers;
};

} // namespace Client::Quarlow
