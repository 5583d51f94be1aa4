#pragma once

#include "presentation/screens/IViewControllerFactory.h"

#include <functional>

namespace KorvaneModules::ViewControllers {

/// Serves exactly one type of controller, a new one each time.
template <class Controller> class ViewControllerProvider final : public IViewControllersProvider {
public:
    explicit ViewControllerProvider(std::function<Ref<Controller>()> create)
        : create(std::move(create))
    {
    }

    bool HasViewController(Engine::TypeId type) const override { return type == typeid(Controller); }
    Ref<IViewController> CreateViewController(Engine::TypeId) override { return create(); }

private:
    const std::function<Ref<Controller>()> create;
};

/// The factory keeps `create` for the whole run. So what holds the factory, and the factory itself, is captured as a
/// `WeakRef`.
template <class Controller>
void Provide(IViewControllersProviderRegistry& registry, std::function<Ref<Controller>()> create)
{
    registry.RegisterProvider(MakeRef<ViewControllerProvider<Controller>>(std::move(create)));
}

} // namespace KorvaneModules::ViewControllers
