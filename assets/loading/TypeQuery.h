#pragma once

#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeInfo.h"
#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::AssetModels {

/// Finds the interface that code wants in what was loaded by path. What it gives keeps the whole asset alive.
class TypeQuery {
public:
    /// Neither abstract nor an interface.
    static bool IsTypeConcrete(const Engine::TypeInfo& type) { return !type.isAbstract; }

    /// A component of a template, or any other asset itself. Throws when it is no T.
    template <class T> static Ref<T> FindImplementationOfTypeOnAsset(const Engine::AnyRef& asset)
    {
        if (const Ref<SceneObject> objectTemplate = asset.As<SceneObject>())
            return FindImplementationOfTypeOnTemplate<T>(objectTemplate);
        if (Ref<T> implementation = asset.As<T>())
            return implementation;
        FailOnAsset(typeid(T));
    }

    /// The first component of the root that is a T. Throws when there is none.
    template <class T> static Ref<T> FindImplementationOfTypeOnTemplate(const Ref<SceneObject>& objectTemplate)
    {
        if (const Handle<T> component = objectTemplate->Find<T>())
            return Engine::PartOf(objectTemplate, *component);
        FailOnTemplate(*objectTemplate, typeid(T));
    }

    /// The T of a new copy, in the scene, of the template at that path. Throws when there is no such template.
    template <class T> static T& Instantiate(const std::string& path)
    {
        return Engine::Scene::Copy(FindImplementationOfTypeOnTemplate<T>(LoadTemplate(path)));
    }

private:
    static Ref<SceneObject> LoadTemplate(const std::string& path);
    [[noreturn]] static void FailOnAsset(Engine::TypeId wanted);
    [[noreturn]] static void FailOnTemplate(const SceneObject& objectTemplate, Engine::TypeId wanted);
};

} // namespace KorvaneModules::AssetModels
