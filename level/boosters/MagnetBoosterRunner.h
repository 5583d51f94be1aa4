#pragma once

#include "engine/math/Curve.h"
#include "engine/physics/SurfaceMaterial.h"
#include "engine/scene/Component.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <array>

namespace Engine {
class Collider;
class Particles;
} // namespace Engine

namespace KorvaneModules::Quarlow {
class Element;
}

namespace Client {
class AffectedByMagnet;
}

namespace Client::Quarlow {

class HoleController;

/// The magnet in the middle of the hole. While it runs, it wakes the marked elements within a growing reach, makes them
/// slippery and pulls them in, the nearer the harder. While its routine isn't stepped, it rests.
class MagnetBoosterRunner final : public Component {
public:
    Handle<HoleController> holeController;
    Handle<Engine::Particles> magnetEffect;
    /// How much of the whole reach there is, 0..1, over the run, 0..1.
    Engine::Curve magnetRadiusCurve = Engine::Curve::Linear(0.0f, 0.0f, 1.0f, 1.0f);
    Ref<Engine::SurfaceMaterial> physicsMaterialToApply;

    static bool IsAttracted(const Handle<KorvaneModules::Quarlow::Element>& element);

    /// `strength` is the acceleration at a distance of 1. However the routine ends, the magnet lets go. One run at a
    /// time.
    Fibers::Routine RunMagnetBooster(float strength, float maxRadius, float duration);

    void Step() override;
    void Destroyed() override { LetGo(); }

    static void Describe(TypeDescription<MagnetBoosterRunner>& type);

private:
    static Fibers::Routine Run(Handle<MagnetBoosterRunner> magnet, float strength, float maxRadius, float duration);
    void Attract(const Engine::Collider& collider);
    void LetGo();

    int64_t lastFrameOfPull = -1;
    float progress = 0.0f; // 0..1
    float startRadius = 0.0f;
    float endRadius = 0.0f;
    float pullStrength = 0.0f;
    OrderedSet<Handle<AffectedByMagnet>> objectsAffected;
    std::array<Handle<Engine::Collider>, 100> hitColliders; // the nearest ones; further ones wait for their turn
};

} // namespace Client::Quarlow
