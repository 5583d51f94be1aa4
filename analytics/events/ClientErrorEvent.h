#pragma once

#include "analytics/events/EventParameters.h"
#include "foundation/EngineNames.h"

#include <exception>

/// Reports what shouldn't happen but can be lived with, where an exception would do more harm than good.
///
///     analytics->LogEvent(MakeRef<ClientErrorEvent>("LevelMissing", CallStack::Capture().Text(), nullptr, name));
struct ClientErrorEvent {
    using Text = std::optional<std::string>;

    /// Throws when the name or the stack is none. An exception is handed over while it is being handled, since only
    /// then its stack is known.
    ClientErrorEvent(Text errorName, Text stackTrace, const std::exception_ptr& exception = nullptr, Text data0 = {},
        Text data1 = {}, Text data2 = {}, Text data3 = {}, Text data4 = {}, Text data5 = {});

    KorvaneAnalytics::RequiredParam<std::string> errorName;
    KorvaneAnalytics::RequiredParam<std::string> stackTrace;
    KorvaneAnalytics::OptionalParam<std::string> exception;
    KorvaneAnalytics::OptionalParam<std::string> data0;
    KorvaneAnalytics::OptionalParam<std::string> data1;
    KorvaneAnalytics::OptionalParam<std::string> data2;
    KorvaneAnalytics::OptionalParam<std::string> data3;
    KorvaneAnalytics::OptionalParam<std::string> data4;
    KorvaneAnalytics::OptionalParam<std::string> data5;

    static void Describe(Engine::TypeDescription<ClientErrorEvent>& type);
};
