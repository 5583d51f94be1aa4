#pragma once

#include "engine/net/Network.h"
#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::RuntimeTools {

/// The running game itself.
class IEngineApplication {
public:
    virtual ~IEngineApplication() = default;

    /// At the end of the frame.
    virtual void Quit() = 0;
    virtual std::string GetEngineVersion() const = 0;
    virtual Engine::Reachability GetInternetReachability() const = 0;

    static void Describe(TypeDescription<IEngineApplication>&) { }
};

class EngineApplication final : public IEngineApplication {
public:
    void Quit() override;
    std::string GetEngineVersion() const override;
    Engine::Reachability GetInternetReachability() const override;

    static void Describe(TypeDescription<EngineApplication>& type);
};

class IInternetConnectionStatus {
public:
    virtual ~IInternetConnectionStatus() = default;
    /// Whether there is any way out; not that anybody answers.
    virtual bool IsConnected() const = 0;

    static void Describe(TypeDescription<IInternetConnectionStatus>&) { }
};

class InternetConnectionStatus final : public IInternetConnectionStatus {
public:
    bool IsConnected() const override;

    static void Describe(TypeDescription<InternetConnectionStatus>& type);
};

} // namespace KorvaneModules::RuntimeTools
