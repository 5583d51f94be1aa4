/*
 * Flips three debug overlays by key and redraws those that are on at every call. The three flags
 * are the only state kept between frames; the camera list is gathered from the scene anew each
 * time.
 */
#include "engine/DeveloperView.h"

#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/DebugDraw.h"
#include "engine/scene/Scene.h"
#include "engine/ui/UserInterface.h"

#include <algorithm>
#include <fmt/format.h>

namespace Engine {

void DeveloperView::RunFrame()
{
    // The exclusive or flips the flag only when the key went down; otherwise it stays as it was.
    showsColliders ^= Input::WentDown(Key::F10);
    showsRectangles ^= Input::WentDown(Key::F11);
    showsCameras ^= Input::WentDown(Key::F12);
    if (showsColliders)
        Physics::Current().DrawColliders();
    if (showsRectangles)
        UserInterface::Current().DrawRectangles();
    if (showsCameras)
        ListCameras();
}

void DeveloperView::ListCameras()
{
    std::vector<Handle<Camera>> cameras = Scene::FindAll<Camera>();
    // Stable, so cameras of equal depth stay in the order in which FindAll gave them.
    std::stable_sort(cameras.begin(), cameras.end(), [](const auto& a, const auto& b) { return a->depth < b->depth; });
    constexpr float LineHeight = 22.0f;
    // Starts one line short of the screen's height and goes towards 0: at 1168 the lines lie at
    // 1146, 1124 and so on.
    Vector2 position = {12.0f, static_cast<float>(Screen::Height()) - LineHeight};
    for (const Handle<Camera>& camera : cameras) {
        const bool isOn = camera->IsActiveAndEnabled();
        DebugDraw::ScreenText(position,
            fmt::format("{:g}  {}  {:08X}{}", camera->depth, camera->GetSceneObject().Path(), camera->layerMask,
                isOn ? "" : "  off"),
            isOn ? Color::White : Color{0.7f, 0.7f, 0.7f, 1.0f});
        position.y -= LineHeight;
    }
}

} // namespace Engine
