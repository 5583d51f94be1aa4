#pragma once

#include "fibers/Fiber.h"
#include "presentation/tutorials/components/BaseTutorialComponent.h"

#include <deque>

namespace Client {

/// Runs component tutorials one after another. One whose component is gone ends, or never starts.
class TutorialRunner {
public:
    Event<Handle<BaseTutorialComponent>>& TutorialStarted() { return tutorialStarted; }
    /// Once for each start; the component may be gone.
    Event<Handle<BaseTutorialComponent>>& TutorialCompleted() { return tutorialCompleted; }

    /// It starts inside the call if no other runs. One that waits already keeps its place.
    void QueueTutorial(Handle<BaseTutorialComponent> component);

private:
    Fibers::Routine RunQueue();

    std::deque<Handle<BaseTutorialComponent>> tutorialQueue;
    Event<Handle<BaseTutorialComponent>> tutorialStarted;
    Event<Handle<BaseTutorialComponent>> tutorialCompleted;
    Fibers::Fiber fiber;
};

} // namespace Client
