/*
 * Gives the schema attributes their allowed values and checks their arguments. Lists that depend
 * on other classes are looked up when they are asked for, not when the attribute is built, while
 * an empty list of platforms or states is refused at once.
 */
#include "runtime/schema/SchemaAttributes.h"

#include "engine/types/RegisteredType.h"
#include "foundation/collections/CollectionExtensions.h"
#include "runtime/console/AutoCompleteAttribute.h"

#include <stdexcept>

namespace KorvaneModules::JsonSchemaGeneration {

StringEnumAttribute::StringEnumAttribute(std::initializer_list<const char*> enums)
    : enums(enums.begin(), enums.end())
{
}

StringEnumAttribute::StringEnumAttribute(std::vector<std::string> enums)
    : enums(std::move(enums))
{
}

StringEnumAttribute::StringEnumAttribute(Engine::TypeId type, std::string methodName)
    : type(type)
    , methodName(std::move(methodName))
{
}

std::vector<std::string> StringEnumAttribute::Enums() const
{
    // Only the constructor that takes a function sets `type`, so a fixed list is returned as it
    // is, even when it is empty.
    return type ? RuntimeConsole::ReflectionOptionsProvider(*type, methodName).GetOptions() : enums;
}

std::vector<std::string> PartialStructEnumAttribute::Values() const
{
    return CollectionExtensions::GetNonEmptyConstStringValues(Engine::RegisteredType(type));
}

PlatformAttribute::PlatformAttribute(std::vector<Platform> platforms)
    : Platforms(std::move(platforms))
{
    // This asks the member, as the parameter has been moved from and would look empty even for a
    // good list.
    if (Platforms.empty())
        throw std::invalid_argument("Amount of platforms can not be 0!");
}

DevelopmentStateAttribute::DevelopmentStateAttribute(std::vector<DevelopmentState> developmentState)
    : DevelopmentStates(std::move(developmentState))
{
    if (DevelopmentStates.empty())
        throw std::invalid_argument("Amount of developmentStates can not be 0!");
}

} // namespace KorvaneModules::JsonSchemaGeneration
