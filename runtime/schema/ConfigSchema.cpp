/*
 * Asks the scanner of registered types for the classes below a base, and gives them as type ids
 * or, built on the same list, as simple names.
 */
#include "runtime/schema/ConfigSchema.h"

#include "foundation/collections/CollectionExtensions.h"
#include "runtime/json/JsonAttributes.h"
#include "runtime/types/AssembliesScanner.h"

namespace ConfigSchema {

std::vector<Engine::TypeId> PolymorphismEnabledAttribute::GetChildTypes() const
{
    using namespace KorvaneModules::ReflectionUtilities;
    TypeQueryObject query;
    query.InheritsFrom = type;
    // Both conditions have to hold, so a class in between that has no JSON type id is left out
    // while those below it can still be found.
    query.HasAttributes = {typeid(JsonTypeAttribute)};
    return CollectionExtensions::Map(
        RuntimeAssembliesScannerFactory::Create()->GetTypes(query), [](const Type& child) { return child.Info().id; });
}

std::vector<std::string> PolymorphismEnabledAttribute::GetChildTypesAsStrings() const
{
    return CollectionExtensions::Map(GetChildTypes(), &Engine::SimpleTypeName);
}

} // namespace ConfigSchema
