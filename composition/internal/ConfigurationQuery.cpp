/*
 * Stores bindings and answers which one applies to an injection. The three public queries differ
 * only in the kind they ask for; they share one search that tries the consumer's own bindings and
 * then the global ones, each by name and type before type alone.
 */
#include "composition/internal/ConfigurationQuery.h"

#include "composition/IProducer.h"

namespace KorvaneModules::DI {

void TypeConfiguration::Set(const WantedInjection& target, TargetSpecification specification)
{
    specificationsPerType.insert_or_assign(target, std::move(specification));
}

// Defined here and not in the header, so other files can't instantiate it for a further kind.
template <class Kind> std::optional<Binding<Kind>> TypeConfiguration::Find(const WantedInjection& parameter) const
{
    auto found = specificationsPerType.find(parameter);
    // The key without a label is the binding for the type alone.
    if (found == specificationsPerType.end())
        found = specificationsPerType.find({parameter.Type});
    // The kind is checked only after the key is settled. With a type bound to IClock named "time"
    // and an object bound to IClock alone, asking for an object for "time" gives none.
    if (found == specificationsPerType.end() || !std::holds_alternative<Kind>(found->second))
        return std::nullopt;
    // Passes on the key that matched, so its label is empty when the type alone decided.
    return Binding<Kind>{std::get<Kind>(found->second), found->first, configuredType};
}

template <class Kind> std::optional<Binding<Kind>> ConfigurationQuery::Find(const ConsumingInjection& injection) const
{
    const auto own = injection.consumer ? perType.find(injection.consumer->ConstructingType()) : perType.end();
    if (own != perType.end()) {
        // A consumer's binding of another kind counts as none here, so the search goes on to the
        // global bindings.
        if (std::optional<Binding<Kind>> bound = own->second.Find<Kind>(injection.parameter))
            return bound;
    }
    return global.Find<Kind>(injection.parameter);
}

std::optional<Binding<TypeSpecification>> ConfigurationQuery::TryGetSpecifiedType(
    const ConsumingInjection& injection) const
{
    return Find<TypeSpecification>(injection);
}

std::optional<Binding<InstanceSpecification>> ConfigurationQuery::TryGetCustomInstance(
    const ConsumingInjection& injection) const
{
    return Find<InstanceSpecification>(injection);
}

std::optional<Binding<TypeListSpecification>> ConfigurationQuery::TryGetTypeList(
    const ConsumingInjection& injection) const
{
    return Find<TypeListSpecification>(injection);
}

} // namespace KorvaneModules::DI
