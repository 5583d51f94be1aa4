/*
 * Logs the cloud user out: tells the web service first, while the user is still cached, then
 * forgets the user here and reports the change with a null user. The answer to the request isn't
 * examined, so a refusal doesn't keep the user logged in.
 */
#include "services/sync/internal/UserState.h"

#include "fibers/Fiber.h"
#include "services/cloud/records/CommonRecords.h"
#include "services/sync/internal/LogCategory.h"

namespace KorvaneModules::UserSynchronization {

UserState::UserState(Ref<IUserEventsInvoker> events, Ref<Persistance::PersistedStateHandler> state,
    Ref<KorvaneCloud::Api::IRequestFactory> requestFactory)
    : events(std::move(events))
    , state(std::move(state))
    , requestFactory(std::move(requestFactory))
{
}

// The web service hears the same for a logout from everywhere as for one from this device.
Fibers::Routine UserState::ClearUser(LogoutOptions)
{
    if (std::exchange(*isCurrentlyLoggingOut, true))
        co_return;
    // Set up only after the check above, so that a second call that gives up doesn't lower the
    // flag of the first.
    co_yield Fibers::Fiber::OnExit([isUnderWay = isCurrentlyLoggingOut] { *isUnderWay = false; });

    if (const Ref<const CloudUser> leaving = state->GetUser()) {
        const auto request = requestFactory->CreateLogoutFromDeviceUserRequest(
            MakeRef<KorvaneCloud::Api::NullParameters>(), KorvaneRequest::RequestPriority::Interactive);
        co_yield request->Execute();
        if (state->HasValidUser() && state->GetUser()->CloudId != leaving->CloudId)
            co_return; // The next one has logged in meanwhile.
    } else {
        KorvaneLogging::Log::Error(
            LogCategory(), [] { return "Can not run logout command because there is no cached CloudUser!"; });
    }
    // Also raises the logout count, by which a registration still under way finds its login ended.
    state->SetCachedUser(nullptr);
    state->SetUserHash(std::nullopt);
    state->SetPreviousExternalId(std::nullopt);
    events->UserChanged(nullptr);
}

} // namespace KorvaneModules::UserSynchronization
