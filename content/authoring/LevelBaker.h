#pragma once

#include "content/authoring/IEditorBridge.h"
#include "level/records/LevelData.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Client::Quarlow {
class VisualLevelTheme;
}

namespace LevelEditing {

class LevelRecipe;
class StandIns;

/// Why something can't stand where it is.
struct LayoutFault {
    Vector3 position;
    std::string text;
};

/// The host of the authoring tools, in place of a scene editor: builds the authoring scene of a recipe and exports it
/// as a level. The same recipe gives the same level. It steps frames of no length, so it is used between frames; one at
/// a time, while the application lives. All refusals are `std::invalid_argument`, with a line for each reason.
class LevelBaker final : public IEditorBridge {
public:
    using Level = Ref<KorvaneModules::LevelAssetFramework::LevelData>;
    /// Ground, edge and light take longer to build than the level.
    enum class Preview { No, Yes };

    explicit LevelBaker(IElementsDatabase& database);
    ~LevelBaker() override;
    LevelBaker(const LevelBaker&) = delete;

    /// Opens, exports and closes.
    Level Bake(const LevelRecipe& recipe);
    /// Opens the scene in play mode: in the next frame it is exported and closed, and `play` gets the level.
    void Play(const LevelRecipe& recipe, std::function<void(Level)> play);

    /// In place of the scene that was open. Refuses what can't be built: unknown elements and fields, too many things.
    LevelSceneRootComponent& Open(const LevelRecipe& recipe, Preview preview);
    /// Things that are off the ground, in the hole, in each other or in the air, and what the hole doesn't get to.
    std::vector<LayoutFault> FindFaults() const;
    /// Refuses a scene with such faults, goals that the level doesn't hold, and whatever the game would refuse.
    Level Export() const;
    void Close();

    void PlayLevelFromScene(LevelSceneRootComponent& sceneRoot) override;
    bool IsPlaying() const override { return static_cast<bool>(onPlay); }
    /// Both are of the theme that the preview shows; without a preview there are none.
    Ref<Engine::Material> GroundMaterial() const override;
    Ref<SceneObject> LevelEdgePrefab() const override;
    IElementsDatabase& HoleObjectsDatabase() override;

private:
    std::unique_ptr<StandIns> standIns;
    Ref<::Client::Quarlow::VisualLevelTheme> previewTheme;
    Handle<LevelSceneRootComponent> root;
    Handle<SceneObject> layout; // holds all patches and groups
    std::function<void(Level)> onPlay;
};

} // namespace LevelEditing
