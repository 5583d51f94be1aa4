#pragma once

#include "content/authoring/IEditorBridge.h"
#include "engine/scene/Component.h"
#include "level/records/LevelEnumerations.h"
#include "level/records/MapData.h"
#include "level/world/ElementId.h"

#include <functional>
#include <string>
#include <vector>

class ElementIdSet;

namespace Client::Meshes {
class LevelGroundMesh;
}

namespace LevelEditing {

class HoleStartingPoint;

/// The root of an authoring scene: it holds what counts for the whole level. While the scene is edited it shows the
/// level's surroundings below itself, so nothing else should be put there; in play it hands itself to the host.
class LevelSceneRootComponent final : public Component {
public:
    struct EditorMapData {
        struct Goal {
            std::string id;
            int amount = 0;
            /// As many as the level holds, whatever `amount` says.
            bool collectAll = true;

            static void Describe(TypeDescription<Goal>& type);
        };
        struct TutorialStep {
            std::string message;
            std::string type;
            std::string payload;
            std::string IdToCollect;
            int AmountToCollect = 0;

            static void Describe(TypeDescription<TutorialStep>& type);
        };
        struct GenerationToolData {
            Ref<ElementIdSet> set;

            static void Describe(TypeDescription<GenerationToolData>& type);
        };

        int width = 80; // cells
        int height = 80;
        int tileSize = 1;
        bool useSquareMap = false;
        /// None: all of the rectangle.
        std::vector<KorvaneModules::Quarlow::Coord> tiles;
        std::vector<Goal> goals;
        std::vector<TutorialStep> tutorialSteps;
        int timeIndSeconds = 120;
        KorvaneModules::Quarlow::LevelDifficulty difficulty = KorvaneModules::Quarlow::LevelDifficulty::Normal;
        KorvaneModules::Quarlow::LevelType levelType = KorvaneModules::Quarlow::LevelType::Normal;
        ::Client::Quarlow::LevelThemeType theme = ::Client::Quarlow::LevelThemeType::Grass;
        int themeSeed = 42;
        GenerationToolData generationToolData;

        /// Null when it is no goal.
        Goal* GetGoal(const ElementId& id);
        /// To collect all of it, unless it is a goal already.
        void SetAsGoal(const ElementId& id);
        void RemoveGoal(const ElementId& id);
        /// The map as a level keeps it, without the hole's place.
        Ref<KorvaneModules::Quarlow::MapData> ToMapData() const;

        static void Describe(TypeDescription<EditorMapData>& type);
    };

    /// Called when a root is enabled for editing, before it builds anything.
    static inline std::function<void(LevelSceneRootComponent&)> didEnableInEditor;

    EditorMapData mapData;
    Handle<::Client::Meshes::LevelGroundMesh> ground;
    Handle<HoleStartingPoint> hole;

    static void InjectEditorBridge(IEditorBridge* bridge) { editorBridge.Set(bridge); }

    /// Ground, edge and light, in place of all children.
    void BuildEnvironmentForEditing();
    /// Finds the scene's hole marker, or makes one in the middle of the map.
    void EnsureHole();

    void Enabled() override;
    void Start() override;

    static void Describe(TypeDescription<LevelSceneRootComponent>& type);

private:
    static inline InjectedBridge editorBridge;
};

} // namespace LevelEditing
