#pragma once

#include "engine/core/OrderedSet.h"
#include "engine/core/Ref.h"
#include "foundation/logging/ITransport.h"

#include <string>
#include <string_view>
#include <type_traits>

namespace KorvaneModules::KorvaneLogging {

/// Builds a message when it is really written. Refers to the caller's lambda, so it is good for the call only and
/// costs nothing.
class MessageFunction {
public:
    template <class Function>
        requires std::is_invocable_r_v<std::string, const Function&>
    MessageFunction(const Function& function)
        : function(&function)
        , call([](const void* called) -> std::string { return (*static_cast<const Function*>(called))(); })
    {
    }
    std::string operator()() const { return call(function); }

private:
    const void* function;
    std::string (*call)(const void* function);
};

class ILogger {
public:
    virtual ~ILogger() = default;
    virtual void Debug(std::string_view category, MessageFunction messageFunc, const LogContext& context = {}) = 0;
    virtual void Info(std::string_view category, MessageFunction messageFunc, const LogContext& context = {}) = 0;
    virtual void Warning(std::string_view category, MessageFunction messageFunc, const LogContext& context = {}) = 0;
    virtual void Error(std::string_view category, MessageFunction messageFunc, const LogContext& context = {}) = 0;
    /// One that is there already is not added twice.
    virtual void AddTransport(Engine::Ref<ITransport> transport) = 0;
    virtual const Engine::OrderedSet<Engine::Ref<ITransport>>& Transports() const = 0;

    template <class T> bool TransportOfTypeExists() const
    {
        for (const Engine::Ref<ITransport>& transport : Transports()) {
            if (dynamic_cast<const T*>(transport.Get()))
                return true;
        }
        return false;
    }
};

} // namespace KorvaneModules::KorvaneLogging
