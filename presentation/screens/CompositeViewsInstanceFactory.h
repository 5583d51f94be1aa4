/*
 * Declares the factory that both registers the templates of views and creates views from them.
 */
#pragma once

#include "presentation/screens/IViewsInstanceFactory.h"

#include <unordered_map>

namespace Client::ViewControllers {

// Creating and registering are protected here, so other code does them through the two interfaces;
// the class itself offers the path.
class CompositeViewsInstanceFactory final : public IViewsInstanceFactory, public IViewsInstanceFactoryRegistry {
public:
    /// Throws for a type that nobody has registered.
    template <class T> const std::string& GetResourcesPath() const { return PathOf(typeid(T)); }

protected:
    Handle<SceneObject> Create(Engine::TypeId type) override;
    // The result is filled in only when the load is done, so read it after the routine has ended.
    Fibers::Routine AsyncCreate(
        Engine::TypeId type, Ref<Fibers::EnumeratorResult<Handle<SceneObject>>> result) override;
    void Register(Engine::TypeId type, std::string path) override;

private:
    const std::string& PathOf(Engine::TypeId type) const;

    std::unordered_map<Engine::TypeId, std::string> paths; // of classes and interfaces
};

} // namespace Client::ViewControllers
