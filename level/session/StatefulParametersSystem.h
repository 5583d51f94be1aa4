/*
 * Declares a composer whose work is done in its constructor: it registers the parameters with
 * analytics and stores nothing, having no fields of its own. What has to live on is held by the
 * registered parameters.
 */
#pragma once

#include "analytics/events/IAnalytics.h"
#include "composition/ISystemComposer.h"
#include "level/session/ILevelSessionEvents.h"

namespace KorvaneModules::InventoryItems {
class IInventory;
}
namespace KorvaneModules::Quarlow {
class ILevelProgressionGetter;
}

namespace Client::Quarlow {

/// Tells analytics where the player stands: the level session, the level and the lives.
class StatefulParametersSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    // Needs a valid analytics and levelSessionEvents, since both are used at once.
    StatefulParametersSystem(const Ref<KorvaneModules::Analytics::Interfaces::IAnalytics>& analytics,
        const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents,
        const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter>& levelProgressionGetter,
        const Ref<KorvaneModules::InventoryItems::IInventory>& inventory);

    // Names the constructor's dependencies and attaches the parameters' declarations to the type.
    static void Describe(TypeDescription<StatefulParametersSystem>& type);
};

} // namespace Client::Quarlow
