/*
 * Plays the example tutorial in two halves, divided by a change of view. `Initialize` must have
 * subscribed to the presenter before `Run` can get past its second wait, because that wait reads
 * the view which the subscription stores. `Run` is a coroutine that looks at its conditions once a
 * frame, and `MoveIntoShownView` finishes the job in the new view.
 */
#include "presentation/tutorials/components/TestBaseTutorialComponent.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "meta/hud/MainLevelsPreGameView.h"

namespace Client {

void TestBaseTutorialComponent::Created()
{
    textBoxToShow->SetActive(false);
}

void TestBaseTutorialComponent::Initialize(const Ref<KorvaneModules::ViewPresentation::IViewPresenter>& viewPresenter)
{
    // Runs from the injection on, not from the click, so a pre-game view that is shown before
    // `Run` reaches its second loop isn't missed.
    watchingViews = viewPresenter->ViewShown().Subscribe([this](const auto& view) { viewShown = view; });
}

Fibers::Routine TestBaseTutorialComponent::Run()
{
    buttonToShow->GetSceneObject().SetParent(textBoxToShow.Get());
    textBoxToShow->SetActive(true);

    bool isClicked = false;
    // The flag lives in the coroutine's frame, so the reference to it holds across the yields. The
    // subscription is declared after it and is therefore destroyed first.
    const Subscription clicked = buttonToShow->Clicked().Subscribe([&isClicked] { isClicked = true; });
    while (!isClicked)
        co_yield Fibers::NextFrame;
    while (!Engine::Cast<Quarlow::MainLevelsPreGameView>(viewShown))
        co_yield Fibers::NextFrame;
    MoveIntoShownView();
}

void TestBaseTutorialComponent::MoveIntoShownView()
{
    // This button has been a child of the box since `Run` began and would otherwise come along
    // into the new view.
    buttonToShow->GetSceneObject().SetActive(false);
    const Handle<TestBaseTutorialHelper> helper = viewShown->ViewObject().Find<TestBaseTutorialHelper>();
    textBoxToShow->SetParent(&helper->darkOverlayParent->GetSceneObject());

    Engine::UiRect& box = *textBoxToShow->Find<Engine::UiRect>();
    // The box was laid out for its former parent. Zero position, unit scale and zero offsets place
    // it afresh against the overlay's.
    box.SetLocalPosition(Vector3::Zero);
    box.SetLocalScale(Vector3::One);
    box.SetOffsets(Vector2::Zero, Vector2::Zero);
    helper->button->GetSceneObject().SetParent(textBoxToShow.Get());
}

void TestBaseTutorialComponent::Describe(TypeDescription<TestBaseTutorialComponent>& type)
{
    type.Is<BaseTutorialComponent>()
        .Stored<&TestBaseTutorialComponent::textBoxToShow>("textBoxToShow")
        .Stored<&TestBaseTutorialComponent::buttonToShow>("buttonToShow")
        .InjectOnShown<&TestBaseTutorialComponent::Initialize>();
}

void TestBaseTutorialHelper::Describe(TypeDescription<TestBaseTutorialHelper>& type)
{
    type.Is<Component>()
        .Stored<&TestBaseTutorialHelper::button>("button")
        .Stored<&TestBaseTutorialHelper::darkOverlayParent>("darkOverlayParent");
}

} // namespace Client
