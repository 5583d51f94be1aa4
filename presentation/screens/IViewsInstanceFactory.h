#pragma once

#include "engine/scene/SceneObject.h"
#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>

namespace Client::ViewControllers {

/// Makes views of their templates. `T` is the class of a view or an interface that it implements; one that nobody has
/// registered is an error that names it. The view is none when its template has no `T` on the root.
class IViewsInstanceFactory {
public:
    virtual ~IViewsInstanceFactory() = default;

    template <class T> Handle<T> CreateView() { return ViewOn<T>(Create(typeid(T))); }
    /// The caller holds the factory until the routine has ended.
    template <class T> Fibers::Routine AsyncCreateView(Ref<Fibers::EnumeratorResult<Handle<T>>> result)
    {
        const auto root = MakeRef<Fibers::EnumeratorResult<Handle<SceneObject>>>();
        co_yield AsyncCreate(typeid(T), root);
        result->value = ViewOn<T>(root->value);
    }

protected:
    // The root of the copy; none, and nothing copied, when the template has no such component.
    virtual Handle<SceneObject> Create(Engine::TypeId type) = 0;
    virtual Fibers::Routine AsyncCreate(
        Engine::TypeId type, Ref<Fibers::EnumeratorResult<Handle<SceneObject>>> result) = 0;

private:
    template <class T> static Handle<T> ViewOn(const Handle<SceneObject>& root)
    {
        return root ? root->Find<T>() : nullptr;
    }
};

class IViewsInstanceFactoryRegistry {
public:
    virtual ~IViewsInstanceFactoryRegistry() = default;

    /// For the class the last path counts, for each of its interfaces the first.
    template <class T> void RegisterResourcesView(std::string path) { Register(typeid(T), std::move(path)); }

protected:
    virtual void Register(Engine::TypeId type, std::string path) = 0;
};

} // namespace Client::ViewControllers
