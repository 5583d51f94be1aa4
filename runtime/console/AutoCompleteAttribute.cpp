/*
 * Supplies completion texts for command parameters, either from a fixed list or from a static
 * function looked up by name. The attribute's constructors choose the provider, and its
 * `GetOptions` only forwards to it.
 */
#include "runtime/console/AutoCompleteAttribute.h"

#include "engine/types/Types.h"
#include "runtime/types/Type.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::RuntimeConsole {

using namespace ReflectionUtilities;
using Texts = std::vector<std::string>;

DirectOptionsProvider::DirectOptionsProvider(Texts options)
    : options(std::move(options))
{
}

ReflectionOptionsProvider::ReflectionOptionsProvider(Engine::TypeId type, std::string method)
    : type(type)
    , method(std::move(method))
{
}

// Looks the function up on each call, so a wrong name or signature shows when options are asked
// for, not when the attribute is made.
Texts ReflectionOptionsProvider::GetOptions() const
{
    const std::string typeName = Engine::TypeName(type);
    const Engine::TypeInfo* const info = Engine::Types::Find(type);
    // Instance methods are left out, since the call below passes no object.
    const auto found = info ? Type(*info).GetMethod(method, Binding::All & ~Binding::Instance) : std::nullopt;
    if (!found)
        throw std::runtime_error(fmt::format("Method {} not found in type {}", method, typeName));
    // The result must be exactly a vector of `std::string`; the cast after the call relies on it.
    if (!found->Info().result || found->Info().result->id != typeid(Texts)) {
        throw std::runtime_error(
            fmt::format("Method {} in type {} does not return IEnumerable<string>", method, typeName));
    }
    if (!found->Parameters().empty())
        throw std::runtime_error(fmt::format("Method {} in type {} must have no parameters", method, typeName));
    return *found->Invoke(nullptr).As<Texts>();
}

// Copies the texts, so the pointers needn't outlive the constructor.
AutoCompleteAttribute::AutoCompleteAttribute(std::initializer_list<const char*> options)
    : AutoCompleteAttribute(Texts(options.begin(), options.end()))
{
}

AutoCompleteAttribute::AutoCompleteAttribute(Texts options)
    : optionsProvider(Engine::MakeRef<DirectOptionsProvider>(std::move(options)))
{
}

AutoCompleteAttribute::AutoCompleteAttribute(Engine::TypeId type, std::string method)
    : optionsProvider(Engine::MakeRef<ReflectionOptionsProvider>(type, std::move(method)))
{
}

} // namespace KorvaneModules::RuntimeConsole
