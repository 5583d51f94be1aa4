#pragma once

#include "engine/core/Event.h"
#include "engine/core/Ref.h"
#include "presentation/screens/IScreen.h"

namespace ScreenManagement {

/// Holds the one current screen. Lives for the whole run. Changes are neither queued nor refused: one flow at a time
/// makes them.
class Screens {
public:
    struct TransitionInfo {
        Engine::Ref<IScreen> from; // none at the first change
        Engine::Ref<IScreen> to;
    };

    const Engine::Ref<IScreen>& Current() const { return current; }
    void SetDefaultTransition(Engine::Ref<IScreenTransition> transition);

    /// At once. The screen may be none.
    void Change(Engine::Ref<IScreen> screen);
    /// Without a transition, behind the default one.
    Fibers::Routine ChangeWithTransition(
        Engine::Ref<IScreen> screen, Engine::Ref<IScreenTransition> transition = nullptr);
    /// At the end of the run, without telling it: a screen's services hold this object in turn.
    void LetGoOfCurrent() { current = nullptr; }

    /// In every change: the old screen has been exited but is still `Current`.
    Engine::Event<const TransitionInfo&>& Changing() { return changing; }
    /// Only after a change with a transition, when the new screen is uncovered.
    Engine::Event<const TransitionInfo&>& Changed() { return changed; }

private:
    Engine::Event<const TransitionInfo&> changing;
    Engine::Event<const TransitionInfo&> changed;
    Engine::Ref<IScreenTransition> defaultTransition;
    Engine::Ref<IScreen> current;
};

} // namespace ScreenManagement
