/*
 * Sets the height in a callback that outlives the call, hence the handles captured by value.
 */
#include "meta/features/RewardListLayout.h"

#include "engine/Application.h"
#include "engine/ui/UiRect.h"

namespace Client {

void FitRewardList(Handle<Engine::UiRect> list, Handle<Engine::UiRect> top, Handle<Engine::UiRect> view)
{
    Engine::Application::AtEndOfFrame([=] {
        // The list may be gone by then.
        if (list)
            list->SetSize({list->Size().x, view->Size().y - top->Size().y});
    });
}

} // namespace Client
