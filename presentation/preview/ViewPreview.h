#pragma once

#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Client::UI {

/// A view as it is authored, on the screen without the game: its own code and its animations are taken off it. For
/// tools and tests. It goes with this object.
class ViewPreview {
public:
    /// Of all templates that have a canvas.
    static std::vector<std::string> AllPaths();

    /// Throws when there is no such template. One without a canvas is put into the middle of one.
    explicit ViewPreview(const std::string& path);
    ~ViewPreview();
    ViewPreview(const ViewPreview&) = delete;

    SceneObject& View() const { return *view; }

    /// As many as it takes to show each of its `ViewStates` and each of its `LongestTexts` once; at least 1.
    size_t LookCount() const;
    /// Gives the look's name, which may be empty. Sizes are final after the next frame.
    std::string ShowLook(size_t look);

private:
    Handle<SceneObject> stage;
    Handle<SceneObject> view;
};

/// Pictures side by side, in rows of `columns`; smaller when they are too many for one texture.
Engine::Texture PictureSheet(const std::vector<Ref<Engine::Texture>>& pictures, size_t columns);

} // namespace Client::UI
