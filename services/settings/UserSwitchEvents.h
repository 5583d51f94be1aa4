#pragma once

#include "analytics/events/EventParameters.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::UserSettings {

struct LoginSwitchUserEvent {
    ::KorvaneAnalytics::RequiredParam<std::string> NewUserId;

    static void Describe(TypeDescription<LoginSwitchUserEvent>& type);
};

struct LoginCancelSwitchUserEvent {
    ::KorvaneAnalytics::RequiredParam<std::string> NewUserId;

    static void Describe(TypeDescription<LoginCancelSwitchUserEvent>& type);
};

} // namespace KorvaneModules::UserSettings
