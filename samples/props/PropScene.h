#pragma once

#include "engine/core/Handle.h"

namespace Engine {
class Camera;
}

/// A meadow full of everything that `data/Props/Meshes` holds, with sun and shadows, and a hole in its middle.
struct PropScene {
    explicit PropScene(int propCount);

    Engine::Handle<Engine::Camera> camera;
};
