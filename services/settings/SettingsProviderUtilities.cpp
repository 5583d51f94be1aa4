/*
 * Finds settings providers by a query to the type registry instead of a fixed list: runtime
 * classes that implement the state's base and carry the provider attribute.
 */
#include "services/settings/SettingsProviderUtilities.h"

#include "runtime/types/AssembliesScanner.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::UserSettings {

Korvane::SettingsProviders SettingsProviderUtilities::FindWithReflection()
{
    using namespace ReflectionUtilities;
    TypeQueryObject query;
    query.AssemblyFilter = AssemblyFilter::Runtime;
    query.ImplementsInterfaces = {typeid(Korvane::IPersistableStateBase)};
    query.HasAttributes = {typeid(Korvane::SettingsProviderAttribute)};

    Korvane::SettingsProviders providers;
    // `front()` needs a list that isn't empty; the query lets only classes with the attribute
    // through.
    for (const Type& type : RuntimeAssembliesScannerFactory::Create()->GetTypes(query))
        providers.Set(type.Info().id, *type.GetAttributes<Korvane::SettingsProviderAttribute>().front());
    return providers;
}

} // namespace KorvaneModules::UserSettings
