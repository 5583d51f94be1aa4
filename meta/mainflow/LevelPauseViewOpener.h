#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Button;
}

namespace Client {

class ILevelPause;

/// Turns a tap on the pause button into a request, which the level's loop picks up.
class LevelPauseViewOpener final : public Component {
public:
    Handle<Engine::Button> pauseButton;

    void Initialize(Ref<ILevelPause> levelPause);

    static void Describe(TypeDescription<LevelPauseViewOpener>& type);

private:
    Subscription clicked;
};

} // namespace Client
