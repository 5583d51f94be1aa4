/*
 * Shows what the tutorial areas camera sees as a picture over the level. Initialize gives that
 * camera a texture of its own and the picture the same texture, then hides both; from then on
 * SetShown switches camera and picture together. LateUpdate keeps the camera's aspect equal to the
 * world camera's.
 */
#include "presentation/tutorials/TutorialAreasOverlay.h"

#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextureImage.h"
#include "level/steering/ILevelCameras.h"

namespace Client {

void TutorialAreasOverlay::Initialize(
    const IInGameTutorialRunner&, const KorvaneModules::Quarlow::ILevelCameras& cameras)
{
    constexpr int DepthBits = 16;
    worldCamera = cameras.WorldCamera();
    areasCamera = cameras.TutorialAreasCamera();
    const auto texture = MakeRef<Engine::RenderTexture>(Engine::Screen::Width(), Engine::Screen::Height(), DepthBits);
    areasCamera->targetTexture = texture;
    areasCamera->kind = Engine::CameraKind::Base;
    rawImage->SetTexture(texture);
    rawImage->SetColor(Engine::Color::White);
    DisableOverlay();
}

void TutorialAreasOverlay::SetShown(bool isShown)
{
    rawImage->GetSceneObject().SetActive(isShown);
    // Before Initialize there is no camera yet, and only the picture is switched.
    if (areasCamera)
        areasCamera->GetSceneObject().SetActive(isShown);
}

// A texture made at 1080 by 1920 keeps that size when the window turns to 1920 by 1080; only the
// camera's aspect follows.
void TutorialAreasOverlay::LateUpdate()
{
    // The texture is stretched over a window that has changed its shape; the covers have to stay in their places.
    if (areasCamera && worldCamera)
        areasCamera->SetAspect(worldCamera->Aspect());
}

void TutorialAreasOverlay::Describe(TypeDescription<TutorialAreasOverlay>& type)
{
    type.Is<Component>().Stored<&TutorialAreasOverlay::rawImage>("rawImage");
}

} // namespace Client
