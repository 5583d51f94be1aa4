#include "analytics/events/internal/EventClass.h"

#include "analytics/events/EventParameters.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>

using Engine::TypeInfo;
using KorvaneAnalytics::EventAttribute;

namespace KorvaneModules::KorvaneAnalyticsModule {

namespace {

struct BoxKind {
    Engine::TypeId box;
    ParameterValueType valueType;
    bool isRequired;
    ParameterValue (*read)(const void* box);
};

template <class T, bool IsRequired> BoxKind KindOf(ParameterValueType valueType)
{
    using Box = KorvaneAnalytics::Param<T, IsRequired>;
    return {
        typeid(Box), valueType, IsRequired, [](const void* box) { return static_cast<const Box*>(box)->GetValue(); }};
}

/// Null for a field that is no parameter.
const BoxKind* FindBoxKind(Engine::TypeId fieldType)
{
    using enum ParameterValueType;
    static const BoxKind kinds[] = {
        KindOf<std::string, true>(String),
        KindOf<std::string, false>(String),
        KindOf<int32_t, true>(Int32),
        KindOf<int32_t, false>(Int32),
        KindOf<int64_t, true>(Int64),
        KindOf<int64_t, false>(Int64),
        KindOf<double, true>(Double),
        KindOf<double, false>(Double),
        KindOf<bool, true>(Boolean),
        KindOf<bool, false>(Boolean),
        KindOf<Engine::DateTime, true>(DateTime),
        KindOf<Engine::DateTime, false>(DateTime),
    };
    const BoxKind* const found = std::ranges::find(kinds, fieldType, &BoxKind::box);
    return found == std::end(kinds) ? nullptr : found;
}

void AddProperties(const TypeInfo& owner, std::vector<ParameterProperty>& properties)
{
    for (const TypeInfo::Member& field : owner.stored) {
        if (const BoxKind* const kind = FindBoxKind(field.type->id))
            properties.push_back({&owner, &field, kind->valueType, kind->isRequired, kind->read});
    }
    for (const TypeInfo::Base& base : owner.bases) {
        if (const TypeInfo* const baseInfo = Engine::Types::Find(base.type))
            AddProperties(*baseInfo, properties);
        else if (!base.isInterface) // Its parameters would be lost without a word.
            throw std::runtime_error(Engine::TypeName(base.type) + ", a base of " + owner.name + ", isn't registered");
    }
}

EventAttribute OnlyAttributeOf(const ReflectionUtilities::Type& type)
{
    const std::vector<const EventAttribute*> attributes = type.GetAttributes<EventAttribute>();
    if (attributes.empty())
        throw std::runtime_error("Missing EventAttribute on event object. EventType=" + type.Name());
    if (attributes.size() > 1)
        throw std::runtime_error("More than 1 EventAttribute on event object. EventType=" + type.Name());
    return *attributes.front();
}

} // namespace

ParameterValue ParameterProperty::GetValue(const Engine::AnyRef& eventObject) const
{
    return read(field->address(eventObject.As(owner->id)));
}

const EventPropertyAttributes* ParameterProperty::Attributes() const
{
    for (const EventPropertyAttributes* attributes : owner->Attributes<EventPropertyAttributes>()) {
        if (attributes->ParameterName == Name())
            return attributes;
    }
    return nullptr;
}

std::vector<EventClass> EventClass::All(const ReflectionUtilities::IAssembliesScanner& scanner)
{
    ReflectionUtilities::TypeQueryObject query;
    query.AssemblyFilter = ReflectionUtilities::AssemblyFilter::Runtime;
    query.HasAttributes = {typeid(EventAttribute)};
    const std::vector<ReflectionUtilities::Type> types = scanner.GetTypes(query);
    return std::vector<EventClass>(types.begin(), types.end());
}

EventClass::EventClass(ReflectionUtilities::Type type)
    : type(type)
    , attribute(OnlyAttributeOf(type))
{
    AddProperties(type.Info(), properties);
    for (const ParameterProperty& property : properties) {
        if (std::ranges::count(properties, property.Name(), &ParameterProperty::Name) > 1)
            throw std::runtime_error(type.Name() + " has two parameters called " + property.Name());
    }
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
