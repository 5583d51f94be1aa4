#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Engine {
class Button;
class Texture;
class TextLabel;
class TextureImage;
} // namespace Engine

// What the steps of a level's tutorial show. The boxes are part of the game view, and only ever shown and hidden.
// Their messages are source texts.
namespace Client {

namespace Quarlow::Boosters {
class InGameBoosterButton;
}

/// Hidden until it is initialised, however it was authored.
class SelfDeactivatingBehaviour : public Component {
public:
    void Initialize();
    void Hide();

    void Created() override;

    static void Describe(TypeDescription<SelfDeactivatingBehaviour>& type);

private:
    bool wasInitialized = false;
};

/// An authored sentence about the goal in its picture.
class GoalMessageBox : public SelfDeactivatingBehaviour {
public:
    Handle<Engine::TextureImage> icon;

    void Initialize(Ref<Engine::Texture> texture);

    static void Describe(TypeDescription<GoalMessageBox>& type);
};

class MessageBoxTutorial_CollectGoal final : public GoalMessageBox {
public:
    /// Tells how to steer, until the player does. It holds the icon.
    Handle<SceneObject> steeringHint;
    /// Takes its place then, with the same picture, and leaves the view to the player.
    Handle<SceneObject> reminder;
    Handle<Engine::TextureImage> reminderIcon;

    void SetHasSteered(bool hasSteered) const;

    static void Describe(TypeDescription<MessageBoxTutorial_CollectGoal>& type);
};

class MessageBoxTutorial_LevelUp final : public GoalMessageBox {
public:
    static void Describe(TypeDescription<MessageBoxTutorial_LevelUp>& type);
};

/// A sentence from the level.
class TextMessageBox : public SelfDeactivatingBehaviour {
public:
    Handle<Engine::TextLabel> label;

    void Initialize(const std::string& message);
    void FinalizeTutorial() { Hide(); }

    static void Describe(TypeDescription<TextMessageBox>& type);
};

class MessageBoxTutorial_GoalHighlight final : public TextMessageBox {
public:
    static void Describe(TypeDescription<MessageBoxTutorial_GoalHighlight>& type);
};

class MessageBoxTutorial_TimedMessage final : public TextMessageBox {
public:
    static void Describe(TypeDescription<MessageBoxTutorial_TimedMessage>& type);
};

/// Lifts a booster's button over the rest of the view, where it takes taps although the view is blocked.
class MessageBoxTutorial_Booster final : public SelfDeactivatingBehaviour {
public:
    std::vector<Handle<Quarlow::Boosters::InGameBoosterButton>> boosters;
    /// Stays on the button.
    Handle<Transform> messagePivot;
    Handle<Engine::TextLabel> label;

    void Initialize(const std::string& boosterId, const std::string& text);
    void FinalizeTutorial();
    /// None when the box knows no such booster, or its button is hidden.
    Handle<Quarlow::Boosters::InGameBoosterButton> FindButton(const std::string& boosterId) const;
    /// The one that is lifted, or none.
    Handle<Quarlow::Boosters::InGameBoosterButton> BoosterButton() const { return boosterButton; }

    void LateUpdate() override;

    static void Describe(TypeDescription<MessageBoxTutorial_Booster>& type);

private:
    void MovePivotToButton();

    Handle<Quarlow::Boosters::InGameBoosterButton> boosterButton;
    Handle<Component> addedCanvas;
    Handle<Component> addedHitTester;
};

/// Authored inactive.
class MessageBoxTutorial_Bomb final : public Component {
public:
    Handle<Engine::Button> continueButton;
    Handle<Engine::TextLabel> messageLabel;

    void Initialize(const std::string& message);
    void FinalizeTutorial();
    bool HasContinueBeenPressed() const { return hasContinueBeenPressed; }

    static void Describe(TypeDescription<MessageBoxTutorial_Bomb>& type);

private:
    bool hasContinueBeenPressed = false;
    Subscription continueClicked;
};

} // namespace Client
