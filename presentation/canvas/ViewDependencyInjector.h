#pragma once

#include "composition/IDIInstanceLocator.h"
#include "composition/ISystemComposer.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/IViewPresenter.h"

namespace Client {

/// Hands services to views, which the container doesn't build. At every showing, each component on the view's root
/// gets the method called that its own class has described with `InjectOnShown`.
class ViewDependencyInjector final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    ViewDependencyInjector(Ref<KorvaneModules::DI::IDIInstanceLocator> instanceLocator,
        const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter);

    static void Describe(TypeDescription<ViewDependencyInjector>& type);

private:
    void Inject(Component& component) const;

    Ref<KorvaneModules::DI::IDIInstanceLocator> instanceLocator;
    Subscription viewShown;
};

/// The least that a view with injection is. Services would be `Ref` parameters of `Initialize`.
class ExampleView final : public KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    void Initialize() { }

    static void Describe(TypeDescription<ExampleView>& type);
};

} // namespace Client
