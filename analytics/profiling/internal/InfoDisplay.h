#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::LiveProfiling {

/// A text on a dark box that fits it, on a canvas in pixels.
class InfoDisplay {
public:
    static constexpr Engine::Color BoxColor = {0.2f, 0.2f, 0.2f, 0.5f};

    explicit InfoDisplay(SceneObject& canvas);

    /// Empty: there is no box.
    void SetInfoString(const std::string& info);
    /// With its upper left corner so far from that of the screen. Gives its height.
    float Draw(Vector2 corner, float leastWidth = 0.0f) const;

    /// A new graphic that is placed by its upper left corner and lets touches through.
    template <class Kind> static Kind& AddGraphic(const char* name, SceneObject& parent)
    {
        auto& graphic = NewChild(name, parent).AddComponent<Kind>();
        graphic.isTouchTarget = false;
        return graphic;
    }
    static void Place(const Engine::Graphic& graphic, Vector2 corner, Vector2 size);

private:
    static SceneObject& NewChild(const char* name, SceneObject& parent);

    Handle<Engine::Image> box;
    Handle<Engine::TextLabel> label;
};

} // namespace KorvaneModules::LiveProfiling
