#pragma once

#include "engine/device/Java.h"

/// Gives out the maker's native plugins, which live in the app's Java code.
class AndroidPluginManager {
public:
    /// By the full name of the plugin's Java class. None, with an error in the log, when there is no such plugin.
    static Engine::Ref<Engine::JavaObject> GetPlugin(const std::string& name);
};
