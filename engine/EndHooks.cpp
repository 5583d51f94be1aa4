/*
 * Collects actions and runs them once, in the order they were added.
 */
#include "engine/EndHooks.h"

#include "engine/core/Guard.h"

#include <utility>
#include <vector>

namespace Engine {

namespace {

std::vector<std::function<void()>> actionsAfterScene;

} // namespace

void EndHooks::AfterScene(std::function<void()> action)
{
    actionsAfterScene.push_back(std::move(action));
}

void EndHooks::Run()
{
    // The list is emptied first, so an action may add another; that one waits for the next Run.
    for (const std::function<void()>& action : std::exchange(actionsAfterScene, {}))
        Guard::Run(action);
}

} // namespace Engine
