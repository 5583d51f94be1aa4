#pragma once

#include "foundation/EngineNames.h"

namespace Engine {
class UiRect;
}

namespace Client {

/// At the end of this frame, when the view has its size, the list gets the height that the top leaves of it.
void FitRewardList(Handle<Engine::UiRect> list, Handle<Engine::UiRect> top, Handle<Engine::UiRect> view);

} // namespace Client
