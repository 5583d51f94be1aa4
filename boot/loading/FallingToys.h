#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace BootFlow {

/// Lets the images below its object tumble into the object's middle, one after another and again and again, each from
/// where it was authored.
class FallingToys final : public Engine::Component {
public:
    /// From a toy's appearing until it is gone.
    float seconds = 2.4f;

    void Start() override;
    void Update() override;

    static void Describe(Engine::TypeDescription<FallingToys>& type);

private:
    std::vector<Engine::Vector3> origins;
    float rounds = 0.0f;
};

} // namespace BootFlow
