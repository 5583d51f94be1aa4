#pragma once

#include <memory>
#include <string>

namespace Engine {
class ServiceProcess;
}

/// Says whom this run of the game talks to, and keeps the development service running when the run has its own.
/// Made once the player's folder is known, and ended after the application.
class OutsideWorld {
public:
    /// As `Switches::service` says it. When its own service can't start it says so, and the game talks to nobody.
    explicit OutsideWorld(const std::string& service);
    ~OutsideWorld();

private:
    void StartOwnService();

    std::unique_ptr<Engine::ServiceProcess> ownService;
};
