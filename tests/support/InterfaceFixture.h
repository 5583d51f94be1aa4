#pragma once

#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/UiRect.h"

#include <gtest/gtest.h>
#include <string>

namespace Engine {

/// A canvas that can be touched, as a shown view has it, at half the pixels of the reference.
struct InterfaceFixture : testing::Test {
    explicit InterfaceFixture(bool withPictures = false)
        : host({.withPictures = withPictures, .width = 642, .height = 1389})
    {
        Scene::Create("EventSystem").AddComponent<EventSystem>();
        canvas = AddCanvas("View", 0.0f);
    }

    static Handle<Canvas> AddCanvas(const std::string& name, float depth)
    {
        SceneObject& layer = Scene::Create("Layer (" + name + ")");
        Camera& camera = Scene::Create("Camera", &layer).AddComponent<Camera>();
        camera.orthographic = true;
        camera.nearPlane = -100.0f;
        camera.farPlane = 100.0f;
        camera.depth = depth;
        Canvas& canvas = Scene::Create(name, &layer).AddComponent<Canvas>();
        canvas.camera = camera;
        canvas.GetSceneObject().AddComponent<HitTester>();
        return canvas;
    }

    template <class T>
    static T& Add(SceneObject& parent, const std::string& name, Vector2 position = {}, Vector2 size = {200.0f, 200.0f})
    {
        T& graphic = Scene::Create(name, &parent).template AddComponent<T>();
        graphic.GetUiRect().SetSizeDelta(size);
        graphic.GetUiRect().SetAnchoredPosition(position);
        return graphic;
    }
    template <class T> T& Add(const std::string& name, Vector2 position = {}, Vector2 size = {200.0f, 200.0f})
    {
        return Add<T>(canvas->GetSceneObject(), name, position, size);
    }

    /// The pixel of a point on the canvas, measured from its middle.
    static Vector2 Pixel(Vector2 onCanvas) { return Vector2{321.0f, 694.5f} + onCanvas * 0.5f; }
    /// What the last picture shows at such a point.
    static Color ShownAt(Vector2 onCanvas)
    {
        const Vector2 pixel = Pixel(onCanvas);
        return Renderer::ReadScreen().GetPixel(static_cast<int>(pixel.x), static_cast<int>(pixel.y));
    }
    /// Counted from the parent's upper left corner, to the right and down.
    static Rect PlaceInParent(const UiRect& rect)
    {
        const Rect parent = dynamic_cast<const UiRect&>(*rect.Parent()).GetRect();
        const Rect own = rect.GetRect();
        const Vector3 pivot = rect.LocalPosition();
        return {pivot.x + own.XMin() - parent.XMin(), parent.YMax() - pivot.y - own.YMax(), own.width, own.height};
    }

    TestHost host;
    Handle<Canvas> canvas;
};

} // namespace Engine
