/*
 * Makes view controllers by their type. Providers register with one factory, which asks them in
 * the order of registration and lets the first that has the type create the controller. The system
 * composer makes this factory and gives it out under two interfaces.
 */
#include "presentation/screens/ViewControllersSystem.h"

#include "engine/types/TypeDescription.h"

#include <stdexcept>

namespace KorvaneModules::ViewControllers {

void CompositeViewControllerFactory::RegisterProvider(Ref<IViewControllersProvider> provider)
{
    providers.push_back(std::move(provider));
}

Ref<IViewController> CompositeViewControllerFactory::Create(Engine::TypeId type)
{
    for (const Ref<IViewControllersProvider>& provider : providers) {
        if (provider->HasViewController(type))
            return provider->CreateViewController(type);
    }
    throw std::runtime_error("No provider found for view controller of type " + Engine::SimpleTypeName(type));
}

ViewControllersSystem::ViewControllersSystem()
{
    // Both members get the same object, so a provider added through the registry is found by
    // `Create`.
    const auto factory = MakeRef<CompositeViewControllerFactory>();
    viewControllerFactory = factory;
    viewControllersProviderRegistry = factory;
}

void ViewControllersSystem::Describe(TypeDescription<ViewControllersSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<>()
        .Gives<&ViewControllersSystem::viewControllerFactory>("viewControllerFactory")
        .Gives<&ViewControllersSystem::viewControllersProviderRegistry>("viewControllersProviderRegistry");
}

} // namespace KorvaneModules::ViewControllers
