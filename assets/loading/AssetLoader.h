#pragma once

#include "assets/loading/TypeQuery.h"
#include "engine/resources/AssetBundle.h"
#include "engine/storage/Files.h"

#include <functional>
#include <stdexcept>

namespace KorvaneModules::AssetModels {

/// Takes one asset out of a bundle, by the file name in a path. Throws when it isn't there.
class AssetLoader {
public:
    /// Is shown the asset when that is a template. May be none.
    using TemplateModifier = std::function<void(SceneObject&)>;

    /// For a component's class: that component of the template.
    template <class T>
    static Ref<T> GetAsset(Engine::AssetBundle& bundle, std::string_view subPath, const TemplateModifier& modifier = {})
    {
        const std::string name = Engine::Paths::NameWithoutEnding(subPath);
        if constexpr (std::derived_from<T, Component>)
            return TypeQuery::FindImplementationOfTypeOnAsset<T>(
                Prepare(bundle.Load<SceneObject>(name), name, modifier));
        else
            return Prepare(bundle.Load<T>(name), name, modifier).template As<T>();
    }

    /// T is an interface of the asset, or of a component on its root.
    template <class T>
    static Ref<T> GetAssetImplementingType(
        Engine::AssetBundle& bundle, std::string_view subPath, const TemplateModifier& modifier = {})
    {
        const std::string name = Engine::Paths::NameWithoutEnding(subPath);
        return TypeQuery::FindImplementationOfTypeOnAsset<T>(Prepare(bundle.LoadAny(name), name, modifier));
    }

private:
    static Engine::AnyRef Prepare(Engine::AnyRef asset, const std::string& name, const TemplateModifier& modifier)
    {
        if (!asset)
            throw std::runtime_error("Null object loaded from asset bundle : " + name);
        if (const Ref<SceneObject> objectTemplate = asset.As<SceneObject>(); objectTemplate && modifier)
            modifier(*objectTemplate);
        return asset;
    }
};

} // namespace KorvaneModules::AssetModels
