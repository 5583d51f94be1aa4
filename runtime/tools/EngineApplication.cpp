#include "runtime/tools/EngineApplication.h"

#include "engine/Application.h"
#include "engine/device/DeviceFacts.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::RuntimeTools {

void EngineApplication::Quit()
{
    Engine::Application::Quit();
}

std::string EngineApplication::GetEngineVersion() const
{
    return Engine::DeviceFacts::EngineVersion;
}

Engine::Reachability EngineApplication::GetInternetReachability() const
{
    return Engine::Network::CurrentReachability();
}

void EngineApplication::Describe(TypeDescription<EngineApplication>& type)
{
    type.Is<IEngineApplication>().Built<>();
}

bool InternetConnectionStatus::IsConnected() const
{
    return Engine::Network::CurrentReachability() != Engine::Reachability::None;
}

void InternetConnectionStatus::Describe(TypeDescription<InternetConnectionStatus>& type)
{
    type.Is<IInternetConnectionStatus>().Built<>();
}

} // namespace KorvaneModules::RuntimeTools
