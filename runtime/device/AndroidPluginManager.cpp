#include "runtime/device/AndroidPluginManager.h"

#include "foundation/logging/Log.h"
#include "runtime/device/LogCategories.h"

using Engine::Java;
using Engine::JavaObject;
using Engine::Ref;

Ref<JavaObject> AndroidPluginManager::GetPlugin(const std::string& name)
{
    static Engine::KeptJavaObject pluginManager([]() -> Ref<JavaObject> {
        if (!Java::IsRunningOnAndroid())
            return nullptr;
        return Java::FindClass("dk.korvane.player.PluginManager")->Call("instance").To<Ref<JavaObject>>();
    });

    const auto plugin = pluginManager.Get()->Call("getPlugin", name).To<Ref<JavaObject>>();
    if (!plugin) {
        KorvaneModules::KorvaneLogging::Log::Error(KorvaneModules::KorvaneAndroidPlayer::LogCategory::Instance(),
            [&name] { return "Failed to get plugin named " + name; });
    }
    return plugin;
}
