#pragma once

#include "engine/core/Handle.h"
#include "engine/scene/Component.h"
#include "fibers/Routine.h"

#include <string>

/// A plain dialog on a canvas and a camera of its own, in front of all views. It is there from the first `Show` for as
/// long as the component is enabled: taking it away after the answer is up to its owner.
class PlatformAlertViewImmediateGui final : public Engine::Component {
public:
    // Each ends when a button has been pressed, or the component has gone. An empty second text: no second button.
    Fibers::Routine Show(std::string title, std::string message, std::string buttonText);
    Fibers::Routine Show(std::string title, std::string message, std::string button0Text, std::string button1Text);

    /// -1 while it waits, else 0 for the first button and 1 for the second.
    int ClosingResult() const { return closingResult; }

    void Enabled() override;
    void Disabled() override;
    void Destroyed() override;

private:
    struct Texts {
        std::string title;
        std::string message;
        std::string button0;
        std::string button1;
    };

    static Fibers::Routine Ask(Engine::Handle<PlatformAlertViewImmediateGui> dialog, Texts texts);
    void CreateWindow();
    void Write(const Texts& texts);

    Engine::Handle<Engine::SceneObject> window;
    int closingResult = -1;
};
