#pragma once

#include "level/world/HoleAwareComponent.h"

namespace Client::Quarlow {

class CameraController;

/// Sits on a trigger round the hole, wider than that which pulls, and wakes what comes near.
class HoleTrigger final : public KorvaneModules::Quarlow::HoleAwareComponent {
public:
    Handle<CameraController> cameraController; // not read

    void TriggerEntered(Engine::Collider& other) override;

    static void Describe(TypeDescription<HoleTrigger>& type);
};

} // namespace Client::Quarlow
