#pragma once

#include "analytics/events/EventParameters.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Analytics::Events {

using ::KorvaneAnalytics::OptionalParam;
using ::KorvaneAnalytics::RequiredParam;

// The events that the service logs by itself.

struct GameStartedEvent {
    GameStartedEvent(bool isFirstSession, bool coldBooted);

    RequiredParam<std::string> PackageName;
    RequiredParam<bool> IsFirstSession;
    RequiredParam<bool> ColdBooted;
    RequiredParam<std::string> Store;

    static void Describe(TypeDescription<GameStartedEvent>& type);
};

/// Logged when the next session begins, with the id and the last moment of the session that has ended.
struct GameEndedEvent {
    static void Describe(TypeDescription<GameEndedEvent>& type);
};

struct NewPlayerEvent {
    NewPlayerEvent();

    RequiredParam<std::string> Store;

    static void Describe(TypeDescription<NewPlayerEvent>& type);
};

struct UserIdChangedEvent {
    RequiredParam<std::string> LastUserId;

    static void Describe(TypeDescription<UserIdChangedEvent>& type);
};

struct GameStartedUnregisteredDevice {
    RequiredParam<std::string> DeviceId;
    OptionalParam<int64_t> LastSessionId;
    OptionalParam<double> LastSessionDuration;
    OptionalParam<int32_t> LastSessionTotalEvents;

    static void Describe(TypeDescription<GameStartedUnregisteredDevice>& type);
};

struct GameCrashedLastSessionEvent {
    RequiredParam<int64_t> CrashedSessionId;

    static void Describe(TypeDescription<GameCrashedLastSessionEvent>& type);
};

struct RequiredParamMissing {
    RequiredParam<std::string> MissingEventName;
    RequiredParam<std::string> MissingParamName;
    RequiredParam<std::string> MissingEventType;

    static void Describe(TypeDescription<RequiredParamMissing>& type);
};

} // namespace KorvaneModules::Analytics::Events
