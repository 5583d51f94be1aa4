/*
 * Subscribes to the presenter's event for shown views and passes the components it finds on a view
 * to `Inject`. There the class of the component names the parameter types, the locator supplies
 * one argument for each, and the described method is called. A class without an injection is
 * passed over.
 */
#include "presentation/canvas/ViewDependencyInjector.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"

namespace Client {

using KorvaneModules::DI::IDIInstanceLocator;
using KorvaneModules::ViewFramework::IView;
using KorvaneModules::ViewPresentation::IViewPresenter;

// The presenter serves just for subscribing and isn't stored. `instanceLocator` is declared before
// `viewShown`, so it is ready before the callback can use it through `this`.
ViewDependencyInjector::ViewDependencyInjector(
    Ref<IDIInstanceLocator> instanceLocator, const Ref<IViewPresenter>& viewPresenter)
    : instanceLocator(std::move(instanceLocator))
    , viewShown(viewPresenter->ViewShown().Subscribe([this](const Handle<IView>& view) {
        for (const Handle<Component>& component : view->ViewObject().FindAll<Component>()) {
            // An empty handle must not reach the dereference below.
            if (component)
                Inject(*component);
        }
    }))
{
}

void ViewDependencyInjector::Inject(Component& component) const
{
    const auto& injection = component.Class().injection;
    if (!injection)
        return;
    std::vector<Engine::AnyRef> arguments;
    // The arguments stand in the order of the method's parameters, as the call gets no other hint
    // which is which.
    for (const Engine::TypeId parameter : injection->parameters)
        arguments.push_back(instanceLocator->Get(parameter));
    // `dynamic_cast<void*>` gives the address of the whole object, which can differ from that of
    // its `Component` base when a view has several bases.
    injection->call(dynamic_cast<void*>(&component), arguments);
}

void ViewDependencyInjector::Describe(TypeDescription<ViewDependencyInjector>& type)
{
    type.Is<ISystemComposer>().Built<IDIInstanceLocator, IViewPresenter>("instanceLocator", "viewPresenter");
}

void ExampleView::Describe(TypeDescription<ExampleView>& type)
{
    type.Is<CanvasView>().InjectOnShown<&ExampleView::Initialize>();
}

} // namespace Client
