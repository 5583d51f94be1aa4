#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Camera;
}

namespace Client::Snow {

/// Wipes the height map once, in its first frame. From then on the picture keeps all that is drawn into it.
class RenderTextureClearer final : public Component {
public:
    Handle<Engine::Camera> heightMapCamera;

    void Update() override;

    static void Describe(TypeDescription<RenderTextureClearer>& type);

private:
    int clearStep = 0;
};

} // namespace Client::Snow
