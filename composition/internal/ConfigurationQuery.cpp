#include "composition/internal/ConfigurationQuery.h"

#include "composition/IProducer.h"

namespace KorvaneModules::DI {

void TypeConfiguration::Set(const WantedInjection& target, TargetSpecification specification)
{
    specificationsPerType.insert_or_assign(target, std::move(specification));
}

const TargetSpecification* TypeConfiguration::Find(const WantedInjection& parameter) const
{
    if (specificationsPerType.empty())
        return nullptr;
    auto found = specificationsPerType.find(parameter);
    if (found == specificationsPerType.end())
        found = specificationsPerType.find({parameter.Type});
    return found == specificationsPerType.end() ? nullptr : &found->second;
}

template <class Kind> const Kind* ConfigurationQuery::Find(const ConsumingInjection& injection) const
{
    if (injection.consumer && !perType.empty()) {
        const auto own = perType.find(injection.consumer->ConstructingType());
        if (own != perType.end()) {
            if (const Kind* const bound = std::get_if<Kind>(own->second.Find(injection.parameter)))
                return bound;
        }
    }
    return std::get_if<Kind>(global.Find(injection.parameter));
}

const TypeSpecification* ConfigurationQuery::TryGetSpecifiedType(const ConsumingInjection& injection) const
{
    return Find<TypeSpecification>(injection);
}

const InstanceSpecification* ConfigurationQuery::TryGetCustomInstance(const ConsumingInjection& injection) const
{
    return Find<InstanceSpecification>(injection);
}

const TypeListSpecification* ConfigurationQuery::TryGetTypeList(const ConsumingInjection& injection) const
{
    return Find<TypeListSpecification>(injection);
}

} // namespace KorvaneModules::DI
