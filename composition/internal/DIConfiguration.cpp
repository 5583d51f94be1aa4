#include "composition/internal/DIConfiguration.h"

#include "composition/internal/ConfigurationQuery.h"
#include "engine/types/Types.h"

#include <stdexcept>

namespace KorvaneModules::DI {

WhenInjectingClause::WhenInjectingClause(TypeConfiguration& typeConfiguration, WantedInjection target)
    : typeConfiguration(typeConfiguration)
    , target(std::move(target))
{
}

void WhenInjectingClause::Use(TypeId typeToUse) const
{
    typeConfiguration.Set(target, TypeSpecification{typeToUse});
}

void WhenInjectingClause::UseObject(AnyRef instanceToUse) const
{
    typeConfiguration.Set(target, InstanceSpecification{std::move(instanceToUse)});
}

void WhenInjectingClause::UseInstancesOfTypes(std::vector<TypeId> typesToInject) const
{
    if (!IsEnumerable(target.Type))
        throw std::invalid_argument("Only IEnumerables can be configured using UseInstancesOfTypes");
    typeConfiguration.Set(target, TypeListSpecification{std::move(typesToInject)});
}

bool WhenInjectingClause::IsEnumerable(TypeId type)
{
    return Types::FindList(type) != nullptr;
}

ForClause DIConfiguration::For(TypeId consumer)
{
    return ForClause(configurationQuery.GetConfigurationForType(consumer));
}

ForClause DIConfiguration::ForAll()
{
    return ForClause(configurationQuery.Global());
}

void DIConfiguration::ResolveDependantSystemsWhenResolving(TypeId type)
{
    configurationQuery.AddTypeNeedingDependantSystems(type);
}

} // namespace KorvaneModules::DI
