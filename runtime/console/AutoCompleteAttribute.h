#pragma once

#include "engine/core/Ref.h"
#include "engine/core/TypeId.h"

#include <string>
#include <vector>

namespace KorvaneModules::RuntimeConsole {

class IOptionsProvider {
public:
    virtual ~IOptionsProvider() = default;
    virtual std::vector<std::string> GetOptions() const = 0;
};

class DirectOptionsProvider final : public IOptionsProvider {
public:
    explicit DirectOptionsProvider(std::vector<std::string> options);

    std::vector<std::string> GetOptions() const override { return options; }

private:
    const std::vector<std::string> options;
};

/// Asks a registered static function that takes nothing and returns a list of texts. Throws when there is no such.
class ReflectionOptionsProvider final : public IOptionsProvider {
public:
    ReflectionOptionsProvider(Engine::TypeId type, std::string method);

    std::vector<std::string> GetOptions() const override;

private:
    const Engine::TypeId type;
    const std::string method;
};

/// What a console may offer for a parameter of a command: `.Marked("kind", AutoCompleteAttribute({"Light", "Heavy"}))`
class AutoCompleteAttribute {
public:
    explicit AutoCompleteAttribute(std::initializer_list<const char*> options);
    explicit AutoCompleteAttribute(std::vector<std::string> options);
    AutoCompleteAttribute(Engine::TypeId type, std::string method);

    std::vector<std::string> GetOptions() const { return optionsProvider->GetOptions(); }

private:
    Engine::Ref<IOptionsProvider> optionsProvider;
};

} // namespace KorvaneModules::RuntimeConsole
