#pragma once

#include "presentation/screens/HookList.h"

namespace KorvaneModules::PuzzleGames::GameCore {

/// What has the whole display while it is on top of the stack.
class IFullScreenOwner {
public:
    virtual ~IFullScreenOwner() = default;
    /// Behind the transition. An instant change runs it to its end inside the call: then it must wait for nothing that
    /// only later frames bring.
    virtual Fibers::Routine ScreenAcquired() = 0;
    virtual void ScreenLost() = 0;
    /// The change is over.
    virtual void ScreenReady() = 0;
};

class IFullScreenTransition {
public:
    virtual ~IFullScreenTransition() = default;
    /// Takes the old owner out of sight.
    virtual Fibers::Routine TransitionOut() = 0;
    /// Brings the new one into sight.
    virtual Fibers::Routine TransitionIn() = 0;
    /// At the moment of the change, also of an instant one.
    virtual void FullyOut() = 0;
};

/// Either may be none.
struct ChangeInfo {
    Ref<IFullScreenOwner> PreviousOwner;
    Ref<IFullScreenOwner> NextOwner;
};

/// A stack of full screens, for flows that go deeper and come back. Changes are neither queued nor refused: one flow at
/// a time makes them, and holds the manager while it does.
class IFullScreenManager {
public:
    virtual ~IFullScreenManager() = default;

    /// Before the transition goes out.
    virtual HookList<ChangeInfo>& PreChange() = 0;
    /// After it has come in again, before the new owner is ready.
    virtual HookList<ChangeInfo>& PostChange() = 0;
    /// The new owner is `Top`, and hasn't acquired the screen yet.
    virtual HookList<ChangeInfo>& MidChange() = 0;

    /// Who holds the screen; may be none.
    virtual Ref<IFullScreenOwner> Top() const = 0;
    virtual Fibers::Routine Push(Ref<IFullScreenOwner> owner) = 0;
    /// Does nothing while the stack is empty. An owner that is on the stack twice loses its lower place.
    virtual Fibers::Routine Pop() = 0;
    // These two change the stack inside the call, without hooks and without the transition's routines.
    virtual void PushInstantly(Ref<IFullScreenOwner> owner) = 0;
    virtual void PopInstantly() = 0;
    /// `Top` loses the screen, and a frame later acquires it again.
    virtual Fibers::Routine ChangeToSameScreen() = 0;
};

} // namespace KorvaneModules::PuzzleGames::GameCore
