#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <typeinfo>
#include <utility>

namespace KorvaneModules::ViewControllers {

/// Runs one view, from its appearing until the player has dealt with it. Made for one time; its result is read from it
/// afterwards.
class IViewController {
public:
    virtual ~IViewController() = default;
    /// The caller holds the controller until the routine has ended.
    virtual Fibers::Routine ShowUntilResolved() = 0;
};

/// A new controller, to be held under a name until its routine has ended. `Create...()->ShowUntilResolved()` doesn't
/// compile: the controller would be gone before the routine begins.
template <class T> class NewViewController final : public Ref<T> {
public:
    explicit NewViewController(Ref<T> controller)
        : Ref<T>(std::move(controller))
    {
    }

    T* operator->() const& { return Ref<T>::operator->(); }
    T* operator->() const&& = delete;
};

class IViewControllerFactory {
public:
    virtual ~IViewControllerFactory() = default;

    /// A new controller with its services. Throws when nobody provides that type.
    template <class T> NewViewController<T> CreateViewController()
    {
        const Ref<IViewController> controller = Create(typeid(T));
        const Ref<T> typed = Engine::Cast<T>(controller);
        if (controller && !typed)
            throw std::bad_cast();
        return NewViewController<T>(typed);
    }

protected:
    virtual Ref<IViewController> Create(Engine::TypeId type) = 0;
};

/// Makes the controllers of one or more types.
class IViewControllersProvider {
public:
    virtual ~IViewControllersProvider() = default;

    virtual bool HasViewController(Engine::TypeId type) const = 0;
    virtual Ref<IViewController> CreateViewController(Engine::TypeId type) = 0;
};

class IViewControllersProviderRegistry {
public:
    virtual ~IViewControllersProviderRegistry() = default;
    /// For the same type the first one counts.
    virtual void RegisterProvider(Ref<IViewControllersProvider> provider) = 0;
};

} // namespace KorvaneModules::ViewControllers
