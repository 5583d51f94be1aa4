/*
 * Works through a queue of tutorials with a single fiber, which ends when the queue is empty and
 * is started again by the next call.
 */
#include "presentation/tutorials/components/internal/TutorialRunner.h"

#include "fibers/FiberHelper.h"

#include <algorithm>

namespace Client {

void TutorialRunner::QueueTutorial(Handle<BaseTutorialComponent> component)
{
    // Covers only those that wait, because `RunQueue` takes a tutorial off the queue before
    // running it.
    if (std::ranges::count(tutorialQueue, component) == 0)
        tutorialQueue.push_back(component);
    if (fiber.IsTerminated())
        fiber.Start(RunQueue());
}

Fibers::Routine TutorialRunner::RunQueue()
{
    while (!tutorialQueue.empty()) {
        const Handle<BaseTutorialComponent> component = tutorialQueue.front();
        tutorialQueue.pop_front();
        if (!component)
            continue;
        // Raised before `Run` is called, while the component is known to exist, so listeners may
        // ask for its id.
        tutorialStarted.Raise(component);
        co_yield FiberHelper::RunWhile(component->Run(), [component] { return static_cast<bool>(component); });
        tutorialCompleted.Raise(component);
    }
}

} // namespace Client
