#pragma once

#include "engine/math/Curve.h"
#include "level/hole/BodiesInside.h"
#include "level/hole/IHole.h"
#include "level/world/HoleAwareComponent.h"

namespace Engine {
class CapsuleCollider;
class MeshDrawer;
} // namespace Engine

namespace KorvaneModules::Quarlow {
class HoleCircularBoxColliders;
class RingMesh;
class TubeMeshGenerator;
} // namespace KorvaneModules::Quarlow

namespace Client {
class HoleSpeedSettings;
}

namespace Client::Quarlow {

class HoleMoveCollider;
class MagnetBoosterRunner;

/// The hole: moves over the ground, slides along walls, grows, pulls down what lies over it, and shows the way to the
/// next size as a ring. The object is scaled by the diameter along x and z, so everything below it is authored for a
/// diameter of 1.
class HoleController final : public KorvaneModules::Quarlow::HoleAwareComponent, public KorvaneModules::Quarlow::IHole {
public:
    /// Shown by the level's water while the hole is over it.
    Handle<Transform> waterVisualPivot;
    // How far `CurrentNormal` leans at full steering, and the part of its way that it goes in a second.
    float waterVisualScale = 0.2f;
    float waterVisualLerpSpeed = 5.0f;

    Handle<KorvaneModules::Quarlow::HoleCircularBoxColliders> holeMesh;
    Handle<KorvaneModules::Quarlow::TubeMeshGenerator> visualEdge;

    float acceleration = 30.0f;
    Handle<HoleMoveCollider> moveCollider;
    Ref<HoleSpeedSettings> holeSpeedSettings;

    /// Bodies inside this trigger are pulled down.
    Handle<Engine::CapsuleCollider> physicsTrigger;
    /// The point to which they are pulled.
    Handle<Transform> pullDownPivot;
    /// Acceleration for a body half a unit deep, before it is multiplied by the length of a step.
    float yDrivenPullAccelerationDelta = 1500.0f;
    /// Speed that a body has at least when it comes in.
    float minimumPullDownVelocity = 1.5f;

    Handle<MagnetBoosterRunner> magnetBoosterRunner;

    // Rings round the hole, with their widths in diameters.
    Handle<KorvaneModules::Quarlow::RingMesh> aroundHoleRingMesh;
    float aroundHoleRingMeshPercentageSize = 0.03f;
    Handle<KorvaneModules::Quarlow::RingMesh> aroundHoleProgressMesh;
    float aroundHoleProgressMeshPercentageSize = 0.08f;
    Handle<KorvaneModules::Quarlow::RingMesh> aroundHoleProgressMeshBackground;
    float aroundHoleProgressMeshBackgroundPercentageSize = 0.08f;
    // The ring fills by these parts a second; a gained level fills it up first and holds it for the delay.
    float visualProgressionSpeed = 1.0f;
    float finalizeVisualProgressionSpeed = 3.0f;
    float delayBeforeFinalizingProgression = 0.2f;

    float sizeAnimationDuration = 0.5f;
    Engine::Curve sizeAnimationCurve = Engine::Curve::EaseInOut(0.0f, 0.0f, 1.0f, 1.0f);

    /// Once for each level, after the hole's services were injected. Until then the hole does nothing.
    void GenerateHole(Vector3 startWorldPosition, float size);
    /// Grows with the curve, shrinks by one unit a second. It doesn't close on what is going down and would plug it,
    /// but waits until that is gone, for 1.5 s in all.
    void SetScale(float newSize);

    Vector3 WorldPosition() const override;
    Vector2 PositionInXZSpace() const;
    SceneObject& GetSceneObject() const override { return Component::GetSceneObject(); }
    float Size() const override { return currentSize; }
    bool HasMoved() const override { return hasMoved; }
    /// The last step was steered.
    bool IsMoving() const { return isMoving; }
    bool IsResizing() const { return isResizing; }
    bool HoleChanged() const { return isMoving || isResizing; }
    /// Leans into the movement, smoothly, as water in the hole would.
    Vector3 CurrentNormal() const { return currentNormal; }
    /// Length 1 by x and z, zero while not moving.
    Vector2 CurrentMovementDirection() const { return currentMovementDirection; }
    Engine::CapsuleCollider& PhysicsTrigger() const { return *physicsTrigger; }
    MagnetBoosterRunner& GetMagnetBoosterRunner() const;

    void UpdateMovement(Vector2 joystickValue) override;

    void Start() override;
    void Step() override;
    void Update() override;
    void TriggerEntered(Engine::Collider& other) override;
    void TriggerLeft(Engine::Collider& other) override;

    static void Describe(TypeDescription<HoleController>& type);

private:
    void AnimateSize();
    void Shrink(float step);
    bool IsSwallowingWiderThan(float diameter);
    void Pull();
    void Resize(float size);
    void ShowProgress();

    bool wasGenerated = false;
    bool hasMoved = false;
    bool isMoving = false;
    Vector2 currentMovementDirection;
    float currentSpeed = 0.0f;
    Vector3 currentNormal = Vector3::Up;

    float currentSize = 0.0f;
    float lastSize = 0.0f;
    float targetSize = 0.0f;
    float sizeTimer = 0.0f;
    float waitedToShrink = 0.0f; // seconds
    bool isResizing = false;

    BodiesInside pullingObjects;

    Handle<Engine::MeshDrawer> progressDrawer;
    int lastHoleSizeLevel = 1;
    float visualProgress = 0.0f;
    bool requiredToFinishLevelProgress = false;
    float nextProgressionTime = 0.0f;
};

} // namespace Client::Quarlow
