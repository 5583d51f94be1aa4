/*
 * Makes the copy of a template below an instantiator's own object and writes the parameters into
 * the fields of the components on the copy's root. CreateInstance copies and places the object,
 * then ApplyParameters parses jsonString, collects the marked fields from the type descriptions,
 * and lets Apply choose how each value is written. Fields that refer to objects are found by name
 * through references, and may make another instantiator create its copy first. The localization
 * function and the cache of fields by class are shared by the whole process.
 */
#include "assets/objects/InstantiatorBase.h"

#include "assets/objects/Instantiator.h"
#include "assets/objects/internal/ParameterText.h"
#include "engine/core/Log.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/Editing.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"
#include "runtime/json/JsonException.h"
#include "runtime/json/JsonField.h"
#include "runtime/json/JsonText.h"

#include <algorithm>
#include <unordered_map>

using Engine::Handle;
using Engine::SceneObject;
using Engine::TypeInfo;

namespace {

constexpr int NotSaved = 52; // hide flags

// A static inside a function exists from its first use on, whoever comes first, and the returned
// reference lets SetLocalization replace it.
InstantiatorBase::Localization& LocalizationFunction()
{
    static InstantiatorBase::Localization function = InstantiatorBase::NoLocalization::Get;
    return function;
}

void MarkNotSaved(SceneObject& object)
{
    object.SetHideFlags(NotSaved);
    for (const auto& child : object.Children())
        MarkNotSaved(*child);
}

const InstantiatorBase::SerializeProperty* MarkOf(const TypeInfo::Member& member)
{
    // The more specific marks are asked for first, so a field with several counts as localizable
    // before read-only, and as read-only before plain.
    if (const auto* const localizable = member.Attribute<InstantiatorBase::SerializeLocalizableProperty>())
        return localizable;
    if (const auto* const readOnly = member.Attribute<InstantiatorBase::ReadOnlyProperty>())
        return readOnly;
    return member.Attribute<InstantiatorBase::SerializeProperty>();
}

/// Adds the fields with a mark, those of the base classes first. Which component they belong to is filled in later.
void AddMarkedFields(const TypeInfo& info, InstantiatorBase::Properties& fields)
{
    // A base without a type description is skipped, together with the fields it would have added.
    for (const TypeInfo::Base& base : info.bases) {
        if (const TypeInfo* const baseInfo = Engine::Types::Find(base.type))
            AddMarkedFields(*baseInfo, fields);
    }
    // The class that lists the field is kept as its owner, because Apply has to cast the component
    // to that class before it can take the field's address.
    for (const TypeInfo::Member& member : info.stored) {
        if (const auto* const mark = MarkOf(member))
            fields.push_back({nullptr, &member, mark, &info});
    }
}

JsonTable ReadParameters(const std::string& text)
try {
    // Text that can't be parsed ends in an empty table, so the marked fields get their defaults
    // and the copy is still usable.
    return hashtableFromJson(text).value_or(JsonTable());
} catch (const KorvaneModules::JSON::DataError& error) {
    Engine::Log::Warning("An instantiator's parameters can't be read: {}", error.what());
    return {};
}

} // namespace

void InstantiatorBase::MethodReference::Describe(Engine::TypeDescription<MethodReference>& type)
{
    type.Stored<&MethodReference::receiver>("receiver", Engine::Optional).Stored<&MethodReference::message>("message");
}

void InstantiatorBase::Created()
{
    if (!instance) // Another instantiator may have needed it sooner.
        CreateInstance();
}

void InstantiatorBase::CreateInstance()
{
    SceneObject& own = GetSceneObject();
    // Tested before DestroyInstance, so a copy that exists already is left alone here.
    if (own.FindAbove<EmbeddedTemplates>())
        return;
    // The old copy goes before the template is looked at, so an instantiator whose template has
    // become none is left without a copy.
    DestroyInstance();
    const Engine::Ref<SceneObject> objectTemplate = GetTemplate();
    if (!objectTemplate)
        return;

    // Set before the parameters are applied, which ends circles: if A refers to B and B to A, B
    // finds A's copy present and doesn't make A create it again.
    instance = Engine::Scene::Copy(objectTemplate, &own);
    instance->SetName(objectTemplate->Name() + "_instance");
    // The traits get their instantiator before ApplyParameters, so a component that reacts to its
    // parameters can already reach it through them.
    if (const Handle<InstantiatorTraits> traits = InstanceTraits())
        traits->instantiator = *this;
    instance->SetLayerOfSubtree(own.Layer());
    // The root's placement in the template is overwritten, so the copy lies exactly on this
    // object.
    Engine::Transform& placement = instance->GetTransform();
    placement.SetLocalScale(Engine::Vector3::One);
    placement.SetLocalPosition({});
    placement.SetLocalRotation(Engine::Quaternion::Identity);
    MarkNotSaved(*instance);
    ApplyParameters(false);
}

void InstantiatorBase::DestroyInstance()
{
    // The member is cleared before Destroy runs, so code reached during the destruction no longer
    // gets the old copy from GetInstance.
    Engine::Scene::Destroy(std::exchange(instance, nullptr));
}

Handle<InstantiatorTraits> InstantiatorBase::InstanceTraits() const
{
    return GetInstance<InstantiatorTraits>();
}

void InstantiatorBase::ApplyParameters(bool useCachedPropertyInfos)
{
    ApplyParametersAsHashtable(ReadParameters(jsonString), useCachedPropertyInfos);
}

void InstantiatorBase::ApplyParametersAsHashtable(const JsonTable& parameters, bool useCachedPropertyInfos)
{
    if (!instance)
        return;
    const Properties fields =
        useCachedPropertyInfos ? GetCachedSerializedProperties(*instance) : GetSerializedProperties(*instance);
    // Fields of one component lie next to each other, so a different component in the next entry,
    // or the end, means this one is complete. With fields a and b of one component and c of
    // another, TellChanged comes after b and after c, not after a.
    for (auto field = fields.begin(); field != fields.end(); ++field) {
        Apply(*field, parameters[field->property->name]);
        if (field + 1 == fields.end() || field[1].component != field->component)
            Engine::Editing::TellChanged(*field->component);
    }
}

void InstantiatorBase::Apply(const ComponentPropertyInfo& marked, const JsonValue& given)
{
    const TypeInfo::Member& property = *marked.property;
    const Engine::ValueType& type = *property.type;
    Engine::Component& component = *marked.component;
    // The cast to void* gives the start of the whole object, whichever base the reference points
    // to. From there Cast finds the part that belongs to the owner, which the member's address is
    // counted from.
    void* const field = property.address(component.Class().Cast(dynamic_cast<void*>(&component), marked.owner->id));
    // A JSON null counts as no value. The difference still matters below: only a given text goes
    // through the localization function, a default is written as it stands.
    const JsonValue& value = given.IsNull() ? marked.attribute->DefaultValue : given;

    // Message references and handles come before the test for null, because the parameter's name
    // finds their object in references even when there is no value. A value that is no text gives
    // an empty message.
    if (type.id == typeid(MethodReference)) {
        const std::string* const message = value.As<std::string>();
        *static_cast<MethodReference*>(field) = {ReferenceNamed(property.name), message ? *message : ""};
    } else if (type.kind == Engine::ValueKind::Handle) {
        ApplyReference(type, field, property.name);
    } else if (value.IsNull()) {
        type.reset(field);
    } else if (!given.IsNull() && type.id == typeid(std::string)
        && property.Attribute<SerializeLocalizableProperty>()) {
        *static_cast<std::string*>(field) = LocalizationFunction()(value.ToText());
    } else if (!ParameterText::Set(type, value, field)) {
        Engine::Log::Warning(
            "{}: {} doesn't fit the parameter {}", GetSceneObject().Path(), JsonText::Write(value), property.name);
    }
}

void InstantiatorBase::ApplyReference(const Engine::ValueType& type, void* field, const std::string& name)
{
    // Cleared first, so that a name without an object, or an object with nothing that fits, leaves
    // null and not what the template had there.
    type.setHandle(field, nullptr);
    Handle<SceneObject> object = ReferenceNamed(name);
    const TypeInfo* const wanted = Engine::Types::Find(type.target);
    // A field for traits means the copy of another instantiator, not the named object itself. That
    // copy is made now if the other one's Created hasn't run yet, and without a template it stays
    // null.
    if (object && wanted && wanted->IsA(typeid(InstantiatorTraits))) {
        const Handle<Instantiator> other = object->Find<Instantiator>();
        if (other && !other->GetInstance())
            other->CreateInstance();
        object = other ? other->GetInstance() : nullptr;
    }
    // setHandle tells whether the target fits the field. The object itself is tried first, then
    // its components in order, and the first that fits is taken.
    if (!object || type.setHandle(field, object.Get()))
        return;
    for (const auto& component : object->Components()) {
        if (type.setHandle(field, component.get()))
            return;
    }
}

Handle<SceneObject> InstantiatorBase::ReferenceNamed(const std::string& name) const
{
    // The lists go together by place, and references may be the shorter one: with the names a and
    // b but one reference, b gives null. Of two equal names the first counts.
    const auto found = std::ranges::find(referenceNames, name);
    const auto place = static_cast<size_t>(found - referenceNames.begin());
    return found != referenceNames.end() && place < references.size() ? references[place] : nullptr;
}

void InstantiatorBase::SetLocalization(Localization function)
{
    // Texts already written keep their wording until parameters are applied again. The function
    // must not be empty, as Apply calls it without a test.
    LocalizationFunction() = std::move(function);
}

InstantiatorBase::Properties InstantiatorBase::GetSerializedProperties(const SceneObject& instance)
{
    Properties all;
    for (const auto& component : instance.Components())
        std::ranges::copy(GetSerializedPropertiesFromComponent(*component), std::back_inserter(all));
    return all;
}

InstantiatorBase::Properties InstantiatorBase::GetCachedSerializedProperties(const SceneObject& instance)
{
    static std::unordered_map<const TypeInfo*, Properties> byClass;
    Properties all;
    for (const auto& component : instance.Components()) {
        // Entries describe a class, so their component stays null. It is filled in only on the
        // copies that go into the result.
        const auto [known, isNew] = byClass.try_emplace(&component->Class());
        if (isNew)
            AddMarkedFields(component->Class(), known->second);
        for (const ComponentPropertyInfo& field : known->second)
            all.emplace_back(field).component = *component;
    }
    return all;
}

InstantiatorBase::Properties InstantiatorBase::GetSerializedPropertiesFromComponent(Engine::Component& component)
{
    Properties fields;
    AddMarkedFields(component.Class(), fields);
    for (ComponentPropertyInfo& field : fields)
        field.component = component;
    return fields;
}

Engine::Color InstantiatorBase::StringToColor(const std::string& text)
{
    Engine::Color color;
    JsonField::Decode(Engine::ValueTypeOf<Engine::Color>(), text, &color);
    return color;
}

void InstantiatorBase::Describe(Engine::TypeDescription<InstantiatorBase>& type)
{
    // The copy is not among the stored fields, so it has to be made again by Created.
    type.Is<Engine::Component>()
        .Stored<&InstantiatorBase::references>("references", Engine::Optional)
        .Stored<&InstantiatorBase::referenceNames>("referenceNames")
        .Stored<&InstantiatorBase::jsonString>("jsonString")
        .Stored<&InstantiatorBase::doNotLocalizeProperties>("doNotLocalizeProperties");
}
