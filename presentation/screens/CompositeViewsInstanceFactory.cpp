/*
 * Makes views from templates, found by the type of the view or of an interface that it implements.
 * Register fills the map of paths; Create and AsyncCreate look a path up, load the template and
 * copy it if it has the type that was asked for.
 */
#include "presentation/screens/CompositeViewsInstanceFactory.h"

#include "engine/resources/AssetLoad.h"
#include "engine/scene/Scene.h"
#include "engine/types/Types.h"
#include "presentation/screens/IView.h"

#include <algorithm>
#include <stdexcept>

namespace Client::ViewControllers {

namespace {

Handle<SceneObject> CopyWhenItIsA(Engine::TypeId type, const Ref<SceneObject>& original, const std::string& path)
{
    if (!original)
        throw std::runtime_error("There is no template of a view at " + path);
    // Looks just at the components of the template's root. If none is of the type, the caller gets
    // null and nothing is copied; a template that didn't load throws instead.
    const auto isIt = [type](const auto& component) { return component->Class().IsA(type); };
    if (std::ranges::none_of(original->Components(), isIt))
        return nullptr;
    return Engine::Scene::Copy(original);
}

} // namespace

void CompositeViewsInstanceFactory::Register(Engine::TypeId type, std::string path)
{
    const Engine::TypeInfo* const info = Engine::Types::Find(type);
    if (!info)
        throw std::invalid_argument("The class of a view has to be registered: " + Engine::TypeName(type));
    // An interface keeps the path of the first class registered with it, while the class itself
    // takes its latest path. If A and then B implement the same interface, asking for that gives
    // A's template. IView is left out because it would fit any view.
    for (const Engine::TypeId interface : info->AllInterfaces()) {
        if (interface != typeid(KorvaneModules::ViewFramework::IView))
            paths.try_emplace(interface, path);
    }
    paths[type] = std::move(path);
}

const std::string& CompositeViewsInstanceFactory::PathOf(Engine::TypeId type) const
{
    const auto found = paths.find(type);
    if (found == paths.end())
        throw std::out_of_range("No resources path registered for type " + Engine::SimpleTypeName(type));
    return found->second;
}

Handle<SceneObject> CompositeViewsInstanceFactory::Create(Engine::TypeId type)
{
    const std::string& path = PathOf(type);
    return CopyWhenItIsA(type, Engine::Resources::Load<SceneObject>(path), path);
}

Fibers::Routine CompositeViewsInstanceFactory::AsyncCreate(
    Engine::TypeId type, Ref<Fibers::EnumeratorResult<Handle<SceneObject>>> result)
{
    // A copy, as the routine goes on over several frames and the entry in the map may be
    // registered anew meanwhile.
    const std::string path = PathOf(type);
    const auto load = Engine::AssetLoad<SceneObject>::Start(path);
    while (!load->IsDone())
        co_yield Fibers::NextFrame;
    result->value = CopyWhenItIsA(type, load->Result(), path);
}

} // namespace Client::ViewControllers
