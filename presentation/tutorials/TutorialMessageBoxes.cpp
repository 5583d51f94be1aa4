/*
 * Shows, fills and hides the message boxes of the tutorial steps. A step calls a box's Initialize
 * to activate it with its picture or text, and hides it again when the step ends. The booster box
 * also changes a button outside itself, by adding a canvas and a hit tester, so its
 * FinalizeTutorial has to follow each Initialize. The Describe methods list the fields that are
 * stored with the scene.
 */
#include "presentation/tutorials/TutorialMessageBoxes.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "meta/hud/InGameBoosterButton.h"

#include <utility>

namespace Client {

using Quarlow::Boosters::InGameBoosterButton;

void SelfDeactivatingBehaviour::Initialize()
{
    // Set before the object is activated: Created may run only then, and would hide a box whose
    // flag is still false.
    wasInitialized = true;
    GetSceneObject().SetActive(true);
}

void SelfDeactivatingBehaviour::Hide()
{
    GetSceneObject().SetActive(false);
}

void SelfDeactivatingBehaviour::Created()
{
    // Hides a box that was authored active, but leaves alone one that a step has initialised
    // first.
    if (!wasInitialized)
        Hide();
}

void SelfDeactivatingBehaviour::Describe(TypeDescription<SelfDeactivatingBehaviour>& type)
{
    type.Is<Component>();
}

void GoalMessageBox::Initialize(Ref<Engine::Texture> texture)
{
    icon->SetTexture(std::move(texture));
    SelfDeactivatingBehaviour::Initialize();
}

void GoalMessageBox::Describe(TypeDescription<GoalMessageBox>& type)
{
    type.Is<SelfDeactivatingBehaviour>().Stored<&GoalMessageBox::icon>("icon");
}

// Called again and again while the step runs. Exactly one of the two objects is active after each
// call.
void MessageBoxTutorial_CollectGoal::SetHasSteered(bool hasSteered) const
{
    steeringHint->SetActive(!hasSteered);
    reminder->SetActive(hasSteered);
    // Copied from the first icon, which Initialize has filled, so that both sentences show the
    // same goal.
    reminderIcon->SetTexture(icon->GetTexture());
}

void MessageBoxTutorial_CollectGoal::Describe(TypeDescription<MessageBoxTutorial_CollectGoal>& type)
{
    type.Is<GoalMessageBox>()
        .Stored<&MessageBoxTutorial_CollectGoal::steeringHint>("steeringHint")
        .Stored<&MessageBoxTutorial_CollectGoal::reminder>("reminder")
        .Stored<&MessageBoxTutorial_CollectGoal::reminderIcon>("reminderIcon");
}

void MessageBoxTutorial_LevelUp::Describe(TypeDescription<MessageBoxTutorial_LevelUp>& type)
{
    type.Is<GoalMessageBox>();
}

void TextMessageBox::Initialize(const std::string& message)
{
    SelfDeactivatingBehaviour::Initialize();
    label->SetSourceText(message);
}

void TextMessageBox::Describe(TypeDescription<TextMessageBox>& type)
{
    type.Is<SelfDeactivatingBehaviour>().Stored<&TextMessageBox::label>("label");
}

void MessageBoxTutorial_GoalHighlight::Describe(TypeDescription<MessageBoxTutorial_GoalHighlight>& type)
{
    type.Is<TextMessageBox>();
}

void MessageBoxTutorial_TimedMessage::Describe(TypeDescription<MessageBoxTutorial_TimedMessage>& type)
{
    type.Is<TextMessageBox>();
}

void MessageBoxTutorial_Booster::Initialize(const std::string& boosterId, const std::string& text)
{
    SelfDeactivatingBehaviour::Initialize();
    label->SetSourceText(text);
    boosterButton = FindButton(boosterId);
    // Without a button the text is still shown, but nothing is lifted and the pivot stays where it
    // is.
    if (!boosterButton)
        return;
    auto& canvas = boosterButton->GetSceneObject().AddComponent<Engine::Canvas>();
    // Takes the button out of the sorting order of the canvas above it, so that the layer set next
    // applies to the button alone.
    canvas.overridesSorting = true;
    canvas.sortingLayer = "Overlay";
    addedCanvas = Handle<Component>(canvas);
    // The button now draws on its own canvas and needs its own hit tester there to receive taps.
    addedHitTester = Handle<Component>(boosterButton->GetSceneObject().AddComponent<Engine::HitTester>());
    // Done at once too, so that the message doesn't wait for the next LateUpdate to reach the
    // button.
    MovePivotToButton();
}

void MessageBoxTutorial_Booster::FinalizeTutorial()
{
    // The added components go in the reverse order of their adding, which leaves the button as it
    // was in the view.
    Engine::Scene::Destroy(addedHitTester);
    Engine::Scene::Destroy(addedCanvas);
    // Stops LateUpdate from moving the pivot after the step.
    boosterButton = nullptr;
    Hide();
}

Handle<InGameBoosterButton> MessageBoxTutorial_Booster::FindButton(const std::string& boosterId) const
{
    for (const Handle<InGameBoosterButton>& button : boosters) {
        // A hidden button is passed over and the search goes on: of two buttons with the same id,
        // the first hidden and the second active, the second is returned.
        if (button->Id() == boosterId && button->GetSceneObject().IsActive())
            return button;
    }
    return nullptr;
}

void MessageBoxTutorial_Booster::LateUpdate()
{
    MovePivotToButton(); // At the start of a level the buttons are still sliding in.
}

void MessageBoxTutorial_Booster::MovePivotToButton()
{
    if (boosterButton)
        messagePivot->SetPosition(boosterButton->GetTransform().Position());
}

void MessageBoxTutorial_Booster::Describe(TypeDescription<MessageBoxTutorial_Booster>& type)
{
    type.Is<SelfDeactivatingBehaviour>()
        .Stored<&MessageBoxTutorial_Booster::boosters>("boosters")
        .Stored<&MessageBoxTutorial_Booster::messagePivot>("messagePivot")
        .Stored<&MessageBoxTutorial_Booster::label>("label");
}

void MessageBoxTutorial_Bomb::Initialize(const std::string& message)
{
    // A press from an earlier showing would otherwise end the new one at once.
    hasContinueBeenPressed = false;
    // The handler holds a bare `this`, so the subscription is kept as a member and dropped in
    // FinalizeTutorial.
    continueClicked = continueButton->Clicked().Subscribe([this] { hasContinueBeenPressed = true; });
    GetSceneObject().SetActive(true);
    messageLabel->SetSourceText(message);
}

void MessageBoxTutorial_Bomb::FinalizeTutorial()
{
    continueClicked = {};
    GetSceneObject().SetActive(false);
}

void MessageBoxTutorial_Bomb::Describe(TypeDescription<MessageBoxTutorial_Bomb>& type)
{
    type.Is<Component>()
        .Stored<&MessageBoxTutorial_Bomb::continueButton>("continueButton")
        .Stored<&MessageBoxTutorial_Bomb::messageLabel>("messageLabel");
}

} // namespace Client
