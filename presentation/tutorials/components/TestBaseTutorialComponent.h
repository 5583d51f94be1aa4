#pragma once

#include "presentation/screens/IViewPresenter.h"
#include "presentation/tutorials/components/BaseTutorialComponent.h"

namespace Engine {
class Button;
}

namespace Client {

/// The example of a component tutorial; no view of the game carries it. It lifts a button onto a box of text, and when
/// that has led to the pre-game view, takes the box along and lifts a button of that view.
class TestBaseTutorialComponent final : public BaseTutorialComponent {
public:
    Handle<SceneObject> textBoxToShow;
    Handle<Engine::Button> buttonToShow;

    void Initialize(const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter);
    bool CanRun() const override { return true; }
    Fibers::Routine Run() override;

    void Created() override;

    static void Describe(TypeDescription<TestBaseTutorialComponent>& type);

private:
    void MoveIntoShownView();

    Handle<KorvaneModules::ViewFramework::IView> viewShown; // the last one
    Subscription watchingViews;
};

/// On the root of the view that the example moves into.
class TestBaseTutorialHelper final : public Component {
public:
    Handle<Engine::Button> button;
    Handle<Transform> darkOverlayParent;

    static void Describe(TypeDescription<TestBaseTutorialHelper>& type);
};

} // namespace Client
