/*
 * Builds the definition of each event from the event classes found by the scanner and from the
 * global state buckets. A class's parameters are added first, then one Int64 slot for each bucket,
 * and the hash is taken last over the result. Each bucket also gets an event of its own, whose
 * parameters come from the stateful parameter declarations its ids name. Encoded names are handed
 * out in order of arrival, so the order of properties, buckets and ids is part of the outcome.
 * Conflicts and shortages throw, so no partial repository is returned.
 */
#include "analytics/events/EventDefinitionGenerator.h"

#include "analytics/events/Constants.h"
#include "analytics/events/DeclaredStatefulParameter.h"
#include "analytics/events/ValidParameters.h"
#include "analytics/events/internal/EventClass.h"
#include "engine/text/Hashes.h"
#include "engine/types/TypeModule.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>
#include <stdexcept>

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

/// What tells who sent an event while the device has no install id.
constexpr const char* DeviceFacts[] = {"userId", "platform", "versionName", "versionCode"};

/// The class's own, else that of the nearest base.
template <class Attribute> const Attribute* Find(const EventClass& eventClass)
{
    // Taking the front relies on the nearest class being listed first. Null means that neither the
    // class nor a base has the attribute.
    const std::vector<const Attribute*> all = eventClass.type.GetAttributes<Attribute>();
    return all.empty() ? nullptr : all.front();
}

// Picks the first valid encoded name of the type that nothing in the definition uses yet. If the
// valid string names were s_param1, s_param2 and s_param3 in that order and the first two were
// taken, the result would be s_param3. Nothing is reserved here: the caller must add the entry
// before asking again.
std::string FirstFreeName(const EventDefinition& definition, ParameterValueType type)
{
    const std::string_view prefix = ValidEncodedParameterRepository::PrefixOf(type);
    const EventDefinition::Texts taken = definition.GetParameterDictionary();
    // Buckets draw on the same names as Int64 parameters, so both lists must be checked or two
    // values would share one name on the wire.
    const EventDefinition::Texts takenByBuckets = definition.GetGlobalStateParameterDictionary();
    for (const std::string& name : ValidEncodedParameterRepository::GetValidEncodedNames()) {
        if (name.starts_with(prefix) && !taken.Contains(name) && !takenByBuckets.Contains(name))
            return name;
    }
    // As each bucket takes an Int64 name in every class's event, a new bucket can bring an event
    // with many Int64 parameters to this point.
    throw std::runtime_error(
        fmt::format("The event {} has too many parameters of the type {}", definition.EventName, TypeNameOf(type)));
}

// Completes info with its encoded name and type, and appends it. The caller fills in the rest.
void AddParameter(EventDefinition& definition, ParameterValueType type, ParameterInfo info)
{
    // Lookups go by plain name and stop at the first match, so a second parameter of the same name
    // could not be reached.
    if (definition.GetParameter(info.ParameterName)) {
        throw std::runtime_error(
            fmt::format("The event {} has two parameters called {}", definition.EventName, info.ParameterName));
    }
    info.EncodedName = FirstFreeName(definition, type);
    info.SetParameterType(type);
    definition.AddParameter(std::move(info));
}

void AddParameters(EventDefinition& definition, const EventClass& eventClass)
{
    // The order of the properties decides the encoded names: a new string property placed before
    // others shifts the later strings to other names and so changes the hash.
    for (const ParameterProperty& property : eventClass.properties) {
        ParameterInfo info{.ParameterName = property.Name(), .Required = property.isRequired};
        // A property without attributes stays with an empty description and counts as not
        // personal.
        if (const EventPropertyAttributes* const attributes = property.Attributes()) {
            info.Description = attributes->Description.Description;
            info.IsPersonal = attributes->PersonalData.has_value();
        }
        AddParameter(definition, property.valueType, std::move(info));
    }
    // Device facts follow the class's own parameters, so they don't shift their encoded names. All
    // go as strings, versionCode too, and a class that declares one of these names itself makes
    // AddParameter throw.
    if (definition.UnregisteredDeviceEvent) {
        for (const char* fact : DeviceFacts)
            AddParameter(definition, ParameterValueType::String, {.ParameterName = fact});
    }
}

// Spells out the shape as text and hashes that. An event levelWon with a parameter Level of type T
// encoded as E, and a bucket B encoded as F, gives "levelWon;Level:T:E;B:F". Descriptions, the
// category and the personal and required flags are left out, so changing them keeps the hash.
void SetHash(EventDefinition& definition)
{
    definition.HashBasis = definition.EventName;
    // The type is dereferenced unchecked because AddParameter sets it for every entry it appends.
    for (const ParameterInfo& info : definition.Parameters)
        definition.HashBasis +=
            fmt::format(";{}:{}:{}", info.ParameterName, *info.ParameterTypeString, info.EncodedName);
    for (const GlobalStateParamInfo& bucket : definition.GlobalStateParams)
        definition.HashBasis += fmt::format(";{}:{}", bucket.ParameterName, bucket.EncodedName);
    definition.Hash = Engine::Hashes::Of(Engine::HashKind::Md5, definition.HashBasis);
}

// Defines the event of a class. The steps depend on each other: adding parameters reads the event
// name and the unregistered device flag, buckets take what names are left, and the hash needs both
// lists complete.
EventDefinition Define(const EventClass& eventClass, const GlobalStateBucketRepository& buckets)
{
    EventDefinition definition;
    definition.EventName = eventClass.attribute.EventName;
    definition.ValidationRequired = eventClass.attribute.ValidationRequired;
    definition.EventModule = eventClass.type.Info().module->Name();
    if (const auto* const category = Find<EventCategoryAttribute>(eventClass))
        definition.EventCategory = category->Category;
    if (const auto* const description = Find<EventDescriptionAttribute>(eventClass))
        definition.EventDescription = description->Description;
    // Without this attribute ChangeReason stays null.
    if (const auto* const change = Find<EventChangeReasonAttribute>(eventClass)) {
        definition.ChangeReason =
            MakeRef<EventDefinition::ChangeReasonContainer>(change->Reason, change->Developer, change->Stakeholder);
    }
    // The attribute has no content, so only whether a pointer is found matters.
    definition.UnregisteredDeviceEvent = Find<Analytics::Events::UnregisteredDeviceEventAttribute>(eventClass);
    definition.DefaultParameterNames = definition.UnregisteredDeviceEvent
        ? ValidDefaultParameterRepository::GetDefaultParameterNamesForUnregisteredDeviceEvent()
        : ValidDefaultParameterRepository::GetDefaultParameterNamesForNormalEvent();
    AddParameters(definition, eventClass);
    // Each slot is appended before the next name is chosen, so every bucket gets a different one.
    // Coming after the parameters, a new bucket never moves a parameter's encoded name.
    for (const Ref<GlobalStateBucket>& bucket : buckets.GetAllBuckets()) {
        definition.GlobalStateParams.push_back(
            {FirstFreeName(definition, ParameterValueType::Int64), bucket->GlobalStateEventName()});
    }
    SetHash(definition);
    return definition;
}

// Finds the class attribute that declares a stateful parameter, so its type and description are
// known without an instance. The first match counts, and the whole scan is repeated for each name.
const StatefulParameterDeclaration& DeclarationOf(
    const std::string& name, const ReflectionUtilities::IAssembliesScanner& scanner)
{
    ReflectionUtilities::TypeQueryObject query;
    query.AssemblyFilter = ReflectionUtilities::AssemblyFilter::Runtime;
    query.HasAttributes = {typeid(StatefulParameterDeclaration)};
    for (const ReflectionUtilities::Type& type : scanner.GetTypes(query)) {
        for (const StatefulParameterDeclaration* declaration : type.GetAttributes<StatefulParameterDeclaration>()) {
            // Compares the text, not the pointer, because the other side is a std::string.
            if (declaration->Name == name)
                return *declaration;
        }
    }
    throw std::runtime_error("A bucket lists " + name + ", but no class declares a stateful parameter of that name");
}

// Defines the event that reports a bucket's own state. It has no bucket slots and no change
// reason, unlike the event of a class.
EventDefinition Define(const GlobalStateBucket& bucket, const ReflectionUtilities::IAssembliesScanner& scanner)
{
    EventDefinition definition{
        .EventName = bucket.GlobalStateEventName(),
        .EventCategory = Constants::GLOBAL_STATE_EVENT_CATEGORY,
        .EventModule = Constants::GLOBAL_STATE_EVENT_MODULE,
        .EventDescription = bucket.GlobalStateEventDescription,
        .ValidationRequired = true,
        .DefaultParameterNames = ValidDefaultParameterRepository::GetDefaultParameterNamesForGlobalStateEvent(),
    };
    // The order of the ids sets the encoded names, so reordering a bucket's list can change its
    // hash. An id listed twice throws in AddParameter.
    for (const std::string& name : bucket.ParameterIds) {
        const StatefulParameterDeclaration& declaration = DeclarationOf(name, scanner);
        AddParameter(
            definition, declaration.ValueType, {.ParameterName = name, .Description = declaration.Description});
    }
    SetHash(definition);
    return definition;
}

} // namespace

Ref<EventDefinitionRepository> EventDefinitionGenerator::Generate(
    const ReflectionUtilities::IAssembliesScanner& scanner, const GlobalStateBucketRepository& buckets)
{
    // Sorted by event name, so the schemas are added in the same order whatever order the scan
    // finds the classes in.
    std::map<std::string, EventClass> byName;
    for (const EventClass& eventClass : EventClass::All(scanner)) {
        const auto [other, isFirst] = byName.emplace(eventClass.attribute.EventName, eventClass);
        // When the name is taken, emplace keeps the earlier class and returns its entry, which
        // lets the message name both classes.
        if (!isFirst) {
            throw std::runtime_error(fmt::format("{} and {} are both the event \"{}\"",
                other->second.type.Info().fullName, eventClass.type.Info().fullName, other->first));
        }
    }

    const auto repository = MakeRef<EventDefinitionRepository>();
    for (const auto& [name, eventClass] : byName)
        repository->AddSchema(Define(eventClass, buckets));
    // Every bucket is defined even if no event class exists, since its event depends only on the
    // bucket and the declarations.
    for (const Ref<GlobalStateBucket>& bucket : buckets.GetAllBuckets())
        repository->AddSchema(Define(*bucket, scanner));
    return repository;
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
