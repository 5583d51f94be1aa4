/*
 * Declares the factory that passes requests for view controllers on to registered providers, and
 * the composer that offers it to other systems.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/screens/IViewControllerFactory.h"

#include <vector>

namespace KorvaneModules::ViewControllers {

class CompositeViewControllerFactory final : public IViewControllerFactory, public IViewControllersProviderRegistry {
public:
    void RegisterProvider(Ref<IViewControllersProvider> provider) override;

protected:
    Ref<IViewController> Create(Engine::TypeId type) override;

private:
    // Kept in order of registration: for a type that two of them have, the earlier one serves.
    std::vector<Ref<IViewControllersProvider>> providers;
};

class ViewControllersSystem final : public SystemComposition::ISystemComposer {
public:
    ViewControllersSystem();

    Ref<IViewControllerFactory> viewControllerFactory;
    Ref<IViewControllersProviderRegistry> viewControllersProviderRegistry;

    static void Describe(TypeDescription<ViewControllersSystem>& type);
};

} // namespace KorvaneModules::ViewControllers
