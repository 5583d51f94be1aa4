#pragma once

#include "analytics/events/Event.h"
#include "services/cloud/IInstallId.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

class EventLogger;
class SessionIdRepository;
class TimestampRepository;

struct PersistedUnregisteredDeviceSession {
    int64_t SessionIdHash = 0;
    /// What older records have in place of the hash.
    std::optional<std::string> SessionId;
    int32_t SummedCount = 0;
    OrderedMap<std::string, int32_t> Events;
    /// Seconds from the start to the last event.
    double SessionDuration = 0.0;

    /// 0 when it isn't known.
    int64_t GetLastSessionId() const;

    static void Describe(TypeDescription<PersistedUnregisteredDeviceSession>& type);
};

/// Counts the events of a session while the device has no install id. They can't go out then, but the next start
/// can tell how many there were.
class UnregisteredDeviceSession {
public:
    UnregisteredDeviceSession(Ref<TimestampRepository> timestamps, Ref<SessionIdRepository> sessionIds,
        Ref<InstallIdentification::IInstallId> installId, EventLogger& eventLogger);

    void OnEventLogged(const Event& event);
    /// Seconds since 1970.
    void ResetSession(double sessionStart);
    const PersistedUnregisteredDeviceSession& GetSessionInfo() const { return eventLog; }
    void Save() const;

private:
    const Ref<TimestampRepository> timestamps;
    const Ref<SessionIdRepository> sessionIds;
    const Ref<InstallIdentification::IInstallId> installId;
    PersistedUnregisteredDeviceSession eventLog;
    double startTime = 0.0;
    Subscription eventLogged;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
