#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Color.h"
#include "engine/scene/SceneObject.h"
#include "runtime/json/JsonValue.h"

#include <functional>
#include <string>
#include <vector>

class InstantiatorTraits;

/// Stands for a template: when it is created it makes one copy as its child, and gives the components on the copy's
/// root their parameters. A parameter is a stored field with a mark:
///
///     type.Stored<&Sign::title>("title", InstantiatorBase::SerializeLocalizableProperty{{"Hello"}});
///
/// Components that are `IFollowsEdits` hear when theirs have been set.
class InstantiatorBase : public Engine::Component {
public:
    struct SerializeProperty {
        /// Set when the parameters have no value for it; null: the default of the field's type.
        JsonValue DefaultValue;
    };
    /// A text, whose value is translated.
    struct SerializeLocalizableProperty : SerializeProperty { };
    struct ReadOnlyProperty : SerializeProperty { };

    struct ComponentPropertyInfo {
        Engine::Handle<Engine::Component> component;
        const Engine::TypeInfo::Member* property;
        const SerializeProperty* attribute;
        /// The class of the component, or its base, that has the field.
        const Engine::TypeInfo* owner;
    };
    using Properties = std::vector<ComponentPropertyInfo>;

    /// A message, and the reference that has the parameter's name.
    struct MethodReference {
        Engine::Handle<Engine::SceneObject> receiver;
        std::string message;

        bool operator==(const MethodReference& other) const = default;
        static void Describe(Engine::TypeDescription<MethodReference>& type);
    };

    using Localization = std::function<std::string(const std::string&)>;
    struct NoLocalization {
        static std::string Get(const std::string& text) { return text; }
    };

    /// Each is known by the name at the same place. A field of a component's class gets that component of it.
    std::vector<Engine::Handle<Engine::SceneObject>> references;
    std::vector<std::string> referenceNames;
    /// A JSON object: values by the names of fields.
    std::string jsonString;
    /// For editing tools.
    std::vector<std::string> doNotLocalizeProperties;

    void Created() override;
    void Destroyed() override { DestroyInstance(); }
    /// In place of the last one. Does nothing below `EmbeddedTemplates`.
    virtual void CreateInstance();
    virtual void DestroyInstance();
    /// May be none.
    virtual Engine::Ref<Engine::SceneObject> GetTemplate() const = 0;

    Engine::Handle<Engine::SceneObject> GetInstance() const { return instance; }
    template <class T> Engine::Handle<T> GetInstance() const { return instance ? instance->Find<T>() : nullptr; }
    Engine::Handle<InstantiatorTraits> InstanceTraits() const;

    /// A value that doesn't fit its field is logged, and leaves the field as it was.
    void ApplyParameters(bool useCachedPropertyInfos);
    void ApplyParametersAsHashtable(const JsonTable& parameters, bool useCachedPropertyInfos);

    static void SetLocalization(Localization function);

    static Properties GetSerializedProperties(const Engine::SceneObject& instance);
    /// The same, looking through each class only once in a process.
    static Properties GetCachedSerializedProperties(const Engine::SceneObject& instance);
    static Properties GetSerializedPropertiesFromComponent(Engine::Component& component);

    /// "#RRGGBB" or "0xRRGGBBAA"; transparent black for what is neither.
    static Engine::Color StringToColor(const std::string& text);
    static std::string ColorToString(Engine::Color color) { return color.ToHex(); }

    static void Describe(Engine::TypeDescription<InstantiatorBase>& type);

private:
    void Apply(const ComponentPropertyInfo& marked, const JsonValue& given);
    void ApplyReference(const Engine::ValueType& type, void* field, const std::string& name);
    Engine::Handle<Engine::SceneObject> ReferenceNamed(const std::string& name) const;

    Engine::Handle<Engine::SceneObject> instance;
};
