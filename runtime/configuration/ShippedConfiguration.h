#pragma once

#include "engine/types/AnyRef.h"

#include <string_view>

namespace KorvaneModules::Configuration {

/// A module as the game ships it, whatever was downloaded since: for filling the gaps of a download. Reads the file at
/// every call. None when the game ships without that module.
Engine::AnyRef ReadShippedModule(std::string_view name, Engine::TypeId type);

template <class T> Engine::Ref<T> ReadShippedModule(std::string_view name)
{
    return ReadShippedModule(name, typeid(T)).template As<T>();
}

} // namespace KorvaneModules::Configuration
