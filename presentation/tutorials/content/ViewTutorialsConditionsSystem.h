/*
 * Declares a system whose whole effect is its constructor: it registers conditions and has no
 * state of its own. The services come in as interfaces and are passed on to the conditions that
 * need them.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "economy/inventory/IInventory.h"
#include "level/boosters/IBoosters.h"
#include "meta/features/winstreak/IWinStreak.h"
#include "presentation/tutorials/views/ITutorialCondition.h"

namespace Client {

/// Registers the conditions that the game's view tutorials name.
class ViewTutorialsConditionsSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    // The registry has to exist first, which its place among the constructor's parameters ensures.
    ViewTutorialsConditionsSystem(
        const Ref<KorvaneModules::ViewTutorials::ITutorialConditionRegistry>& conditionRegistry,
        const Ref<WinStreak::IWinStreak>& winStreak, const Ref<KorvaneModules::Quarlow::IBoosters>& boosters,
        const Ref<KorvaneModules::InventoryItems::IInventory>& inventory);

    static void Describe(TypeDescription<ViewTutorialsConditionsSystem>& type);
};

} // namespace Client
