#pragma once

#include "analytics/external/IClientProgressionEvents.h"
#include "composition/ISystemComposer.h"
#include "level/progression/LevelProgression.h"
#include "level/session/ILevelSessionEvents.h"

namespace Client::ExternalProgressionEventsClient {

/// This game's milestones: every win. That of a replay, or of the loop after the last level, comes under the number
/// that the player has reached. It has no chapters.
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
