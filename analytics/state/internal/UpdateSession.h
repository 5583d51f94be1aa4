#pragma once

#include "analytics/state/internal/SessionIdRepository.h"
#include "analytics/state/internal/TimestampRepository.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

struct SessionUpdateResult {
    bool IsNewSession = false;
    int64_t SessionId = 0;
};

/// Begins a new session when the player has been away for more than the threshold.
struct UpdateSession {
    Engine::Ref<TimestampRepository> timestamps;
    Engine::Ref<SessionIdRepository> sessionIds;
    int32_t sessionThresholdMinutes;

    SessionUpdateResult Run() const
    {
        const double idleSeconds = timestamps->GetCurrentTimestamp() - timestamps->GetPersistedLastActiveTimestamp();
        const bool isNewSession = idleSeconds / 60.0 > sessionThresholdMinutes;
        if (isNewSession)
            sessionIds->NewSession();
        return {isNewSession, sessionIds->GetCurrentSessionId()};
    }
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
