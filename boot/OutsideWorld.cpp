#include "boot/OutsideWorld.h"

#include "engine/core/Log.h"
#include "engine/net/Network.h"
#include "engine/storage/Folders.h"
#include "engine/testing/ServiceProcess.h"

using Engine::Network;

OutsideWorld::OutsideWorld(const std::string& service)
{
    if (service == "settings")
        Network::TalkToEverybody();
    else if (service == "own")
        StartOwnService();
    else if (service != "none")
        Network::TalkToService(service);
}

OutsideWorld::~OutsideWorld()
{
    Network::TalkToNobody();
}

void OutsideWorld::StartOwnService()
try {
    ownService = std::make_unique<Engine::ServiceProcess>(Engine::Folders::Persistent());
    Network::TalkToService(ownService->Address());
} catch (const std::runtime_error& error) {
    Engine::Log::Warning("The development service can't start, so the game talks to nobody: {}", error.what());
}
