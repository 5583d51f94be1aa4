#pragma once

#include "engine/types/ValueType.h"

#include <string>

namespace KorvaneModules::RuntimeConsole {

/// Arguments and results of commands as a developer writes and reads them.
class ValueText {
public:
    /// Texts, numbers, "true" and "false", and enumerations by name in any case. None when the text is no such value.
    static Engine::AnyRef Read(const Engine::ValueType& type, const std::string& text);
    /// Of anything else, the name of its class.
    static std::string Write(const Engine::ValueType& type, const Engine::AnyRef& value);
};

} // namespace KorvaneModules::RuntimeConsole
