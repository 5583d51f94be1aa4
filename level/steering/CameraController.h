#pragma once

#include "level/steering/ILevelCameras.h"
#include "level/world/HoleAwareComponent.h"

namespace Client::Quarlow {

/// Follows the hole at a fixed angle, further away the larger the hole is, and trails a little behind its movement.
class CameraController final : public KorvaneModules::Quarlow::HoleAwareComponent,
                               public KorvaneModules::Quarlow::ILevelCameras {
public:
    /// Degrees.
    Vector3 cameraEulerRotation = {60.0f, 0.0f, 0.0f};
    std::vector<Handle<Engine::Camera>> orderedCameras;
    Handle<Engine::Camera> targetCamera;
    Handle<Engine::Camera> tutorialAreasCamera;
    Ref<HoleZoomSettings> settings;
    /// How far it trails, in diameters of the hole.
    float sizeOffsetMultiplier = 0.3f;
    // Parts of the way a second.
    float offsetSpeed = 2.0f;
    float backToCenterSpeed = 3.0f;
    /// How far the camera sees, in distances from the hole.
    float farPlaneDistanceFactor = 1.5f;
    /// Cells by which it looks ahead until the hole moves, so that what stands there isn't hidden by the HUD. A forced
    /// zoom shows it anyway, and needs none.
    float startLookAhead = 0.0f;

    Handle<Engine::Camera> WorldCamera() const override { return targetCamera; }
    Handle<Engine::Camera> TutorialAreasCamera() const override { return tutorialAreasCamera; }
    const HoleZoomSettings& Settings() const override { return *settings; }
    const std::vector<Handle<Engine::Camera>>& GetOrderedCameras() const override { return orderedCameras; }
    void ForceCameraZoom(float zoom) override { forcedZoom = zoom; }

    void OnHoleReceived(KorvaneModules::Quarlow::IHole& hole,
        KorvaneModules::Quarlow::IHoleSizeProgression& holeSizeProgression) override;
    void Start() override;
    void Step() override;
    void LateUpdate() override;

    static void Describe(TypeDescription<CameraController>& type);

private:
    float LevelDistance() const;
    void FollowHole();
    void UpdateDistance();
    void UpdateLookAhead();
    void PlaceCamera();

    float forcedZoom = 0.0f; // 0: none
    int lastSize = 0;
    float currentDistance = 0.0f;

    bool isZooming = false;
    float delayZoomTimer = 0.0f;
    float moveTowardsTimer = 0.0f;
    float lastDistance = 0.0f;
    float moveTowardsDistance = 0.0f;

    float lookAhead = 0.0f;

    int ignoreOffsetSteps = 0;
    Vector3 lastHolePosition;
    Vector3 targetAddedMoveDirection;
    Vector3 currentAddedMoveDirection;
};

} // namespace Client::Quarlow
