#pragma once

#include "analytics/external/IClientProgressionEvents.h"
#include "composition/ISystemComposer.h"
#include "level/progression/LevelProgression.h"
#include "level/session/ILevelSessionEvents.h"

namespace Client::ExternalProgressionEventsClient {

/// This game's milestones: every win, under the number of the player's main level, also that of a replay. It has no
/// chapters.
class ExternalAnalyticsProgressionEventsClientSystemComposer final
    : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    ExternalAnalyticsProgressionEventsClientSystemComposer(
        const Ref<KorvaneModules::LevelAbstractions::ILevelSessionEvents>& levelSessionEvents,
        const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter>& levelProgressionGetter);

    Ref<KorvaneModules::ExternalAnalyticsProgressionEvents::IClientProgressionEvents> clientProgressionEvents;

    static void Describe(TypeDescription<ExternalAnalyticsProgressionEventsClientSystemComposer>& type);
};

} // namespace Client::ExternalProgressionEventsClient
