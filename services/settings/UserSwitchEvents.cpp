#include "services/settings/UserSwitchEvents.h"

#include "analytics/events/EventSchema.h"

namespace KorvaneModules::UserSettings {

using ::KorvaneAnalytics::EventSchema;

void LoginSwitchUserEvent::Describe(TypeDescription<LoginSwitchUserEvent>& type)
{
    EventSchema(type)
        .Named("loginSwitchUser")
        .Category("UserSettings")
        .Description("Logged after user logged in to another user than previously logged into, and chose to continue "
                     "the login flow.")
        .Parameter<&LoginSwitchUserEvent::NewUserId>("NewUserId", "The id of the newly logged in user");
}

void LoginCancelSwitchUserEvent::Describe(TypeDescription<LoginCancelSwitchUserEvent>& type)
{
    EventSchema(type)
        .Named("loginCancelSwitchUser")
        .Category("UserSettings")
        .Description("Logged after user logged in to another user than previously logged into, and chose to cancel "
                     "the login flow.")
        .Parameter<&LoginCancelSwitchUserEvent::NewUserId>("NewUserId", "The id of the user that was not logged in to");
}

} // namespace KorvaneModules::UserSettings
