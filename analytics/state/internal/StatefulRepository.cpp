/*
 * Holds the registered providers, the last sent value of each parameter, and a snapshot of the
 * current values. The constructor fills the last sent values from the signed preferences; `Update`
 * and `Remove` change them in memory and mark the repository dirty, and `Commit` writes them back.
 * The snapshot is taken on first use and kept until it is cleared, so deciding whether to send and
 * building the event work with the same values.
 */
#include "analytics/state/internal/StatefulRepository.h"

#include "analytics/events/internal/Trouble.h"
#include "analytics/state/internal/SignedRecord.h"
#include "engine/types/TypeDescription.h"

#include <fmt/format.h>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

auto StoredValues()
{
    // Loading and saving both go through this one place. With another domain or key, the values
    // sent in earlier runs wouldn't be found.
    return SignedRecord<StatefulRepository::Container>("KorvaneAnalytics", "GlobalStateRepository");
}

Parameter CurrentOf(const IStatefulParameter& provider)
{
    const ParameterValueType type = provider.GetValueType();
    Parameter current{provider.GetName(), provider.GetValue(), type};
    // An empty value is replaced before the type check, which it would otherwise not pass.
    if (!HasValue(current.Value))
        current.Value = DefaultOf(type);
    // Types must match exactly: a provider that declares Int64 but returns an `int32_t` of 5 fails
    // here.
    if (TypeOf(current.Value) != type) {
        throw std::runtime_error(fmt::format("Parameter {} has value of type {} but expected type is {}", current.Id,
            TypeNameOf(TypeOf(current.Value)), TypeNameOf(type)));
    }
    return current;
}

} // namespace

void StatefulRepository::Container::Describe(TypeDescription<Container>& type)
{
    type.Json<&Container::Parameters>("parameters");
}

StatefulRepository::StatefulRepository()
{
    const Ref<Container> stored = StoredValues().Load();
    for (const auto& [name, persisted] : stored->Parameters) {
        if (const std::optional<Parameter> parameter = persisted.Decode())
            lastSent.Set(parameter->Id, *parameter);
        else
            Trouble::Report(Trouble::Kind::DamagedRecord, "the last value of " + name);
    }
}

void StatefulRepository::Register(Ref<IStatefulParameter> statefulParameter)
{
    const std::string name = statefulParameter->GetName();
    if (GetByName(name))
        throw StatefulParameterAlreadyRegisteredException(name);
    // A snapshot that already exists isn't extended; the new parameter shows up in `GetAllCurrent`
    // after the next `ClearCache`.
    parameterProviders.push_back(std::move(statefulParameter));
}

Ref<IStatefulParameter> StatefulRepository::GetByName(const std::string& name) const
{
    for (const Ref<IStatefulParameter>& provider : parameterProviders) {
        if (provider->GetName() == name)
            return provider;
    }
    return nullptr;
}

const std::vector<Parameter>& StatefulRepository::GetAllCurrent()
{
    if (!cache) {
        // Filled as a local first: if an exception leaves the loop, no partial snapshot remains
        // and the next call reads the providers again.
        std::vector<Parameter> current;
        current.reserve(parameterProviders.size());
        // One that fails for a player is left out, so it goes with the value that was last sent.
        for (const Ref<IStatefulParameter>& provider : parameterProviders)
            Trouble::Tolerate([&] { current.push_back(CurrentOf(*provider)); });
        cache = std::move(current);
    }
    return *cache;
}

std::vector<Parameter> StatefulRepository::GetAllPrevious() const
{
    std::vector<Parameter> previous;
    for (const auto& [id, parameter] : lastSent)
        previous.push_back(parameter);
    return previous;
}

void StatefulRepository::Update(const std::vector<Parameter>& parameters)
{
    // Merges instead of replacing: with a = 1 and b = 2 stored, an update with b = 3 leaves a = 1
    // and b = 3.
    for (const Parameter& parameter : parameters)
        lastSent.Set(parameter.Id, parameter);
    SetIsDirty(true);
}

void StatefulRepository::Remove(const ParameterId& id)
{
    lastSent.Remove(id);
    SetIsDirty(true);
}

void StatefulRepository::Commit()
{
    Container container;
    // The record is rebuilt from memory as a whole, so removed parameters and those that couldn't
    // be read at loading disappear from storage. All are converted before the save, so a failed
    // conversion leaves the old record in place.
    for (const auto& [id, parameter] : lastSent)
        container.Parameters.Set(id, PersistedParameter::Of(parameter));
    StoredValues().Save(container);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
