/*
 * Counts events by name while the device has no install id, and saves the record after each
 * counted one. The constructor loads the record of the earlier run, so GetSessionInfo has to be
 * read before ResetSession deletes it. ResetSession in turn has to come before the first counted
 * event, since until then the start time is 0 and counts add to the old record.
 */
#include "analytics/state/internal/UnregisteredDeviceSession.h"

#include "analytics/events/internal/EventLogger.h"
#include "analytics/state/internal/Fingerprint.h"
#include "analytics/state/internal/SessionIdRepository.h"
#include "analytics/state/internal/SignedRecord.h"
#include "analytics/state/internal/TimestampRepository.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

auto StoredSession()
{
    return SignedRecord<PersistedUnregisteredDeviceSession>("korvane-analytics", "unregistered-device-session");
}

} // namespace

int64_t PersistedUnregisteredDeviceSession::GetLastSessionId() const
{
    // A hash of 0 counts as absent. The id text of an older record is then hashed instead, with 0
    // for a text that has no fingerprint.
    return SessionIdHash != 0 ? SessionIdHash : FingerprintOf(SessionId.value_or("")).value_or(0);
}

void PersistedUnregisteredDeviceSession::Describe(TypeDescription<PersistedUnregisteredDeviceSession>& type)
{
    using Self = PersistedUnregisteredDeviceSession;
    type.Json<&Self::SessionIdHash>("sessionIdHash")
        .Json<&Self::SessionId>("sessionId")
        .Json<&Self::SummedCount>("summedCount")
        .Json<&Self::Events>("events")
        .Json<&Self::SessionDuration>("sessionDuration");
}

UnregisteredDeviceSession::UnregisteredDeviceSession(Ref<TimestampRepository> timestamps,
    Ref<SessionIdRepository> sessionIds, Ref<InstallIdentification::IInstallId> installId, EventLogger& eventLogger)
    : timestamps(std::move(timestamps))
    , sessionIds(std::move(sessionIds))
    , installId(std::move(installId))
    , eventLog(*StoredSession().Load())
    , eventLogged(eventLogger.EventLogged().Subscribe([this](const Event& event) { OnEventLogged(event); }))
{
}

void UnregisteredDeviceSession::OnEventLogged(const Event& event)
{
    // Once the id is set nothing more is counted, but the record saved so far stays until
    // ResetSession.
    if (installId->IsSet())
        return;
    // Overwritten, not summed: a start at 1000 with events at 1010 and 1025 leaves 25.
    eventLog.SessionDuration = timestamps->GetCurrentTimestamp() - startTime;
    ++eventLog.Events[event.Name];
    ++eventLog.SummedCount;
    Save();
}

void UnregisteredDeviceSession::ResetSession(double sessionStart)
{
    startTime = sessionStart;
    StoredSession().Delete();
    // Fields not named here go back to their defaults. The session id is read now, so the new
    // session must already have begun.
    eventLog = {.SessionIdHash = sessionIds->GetCurrentSessionId()};
}

void UnregisteredDeviceSession::Save() const
{
    StoredSession().Save(eventLog);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
