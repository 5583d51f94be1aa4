#pragma once

#include "content/authoring/AuthoringNames.h"
#include "engine/resources/DataAsset.h"
#include "level/world/ElementId.h"

#include <vector>

// What a host's level generators are told. The game only keeps it for them.

/// The elements that a generator may use.
class ElementIdSet final : public Engine::DataAsset {
public:
    std::vector<ElementId> ids;

    static void Describe(Engine::TypeDescription<ElementIdSet>& type);
};

namespace LevelEditing {

/// Fills a map in steps.
class LevelGeneratorSetup final : public Engine::DataAsset {
public:
    static constexpr const char* FOLDER = "GeneratorSetups";

    enum class StepType { Squares = 0, SquaresInShapes = 1, Splines = 2 };
    enum class SplineMode { Simple = 0, ConnectedToAreas = 1, SpawningAreasAtLeafNodes = 2 };
    enum class ShapeType { None = 0, Circle = 1, Square = 2, Triangle = 4, Hexagon = 8 }; // flags

    struct Step {
        bool ignoreStep = false;
        StepType type = StepType::Squares;
        float targetFill = 0.0f; // 0..1
        int maxPasses = 0; // 50..1,000,000
        float minDistance = 0.0f;
        float minSide = 0.0f;
        float maxSide = 0.0f;
        float minRotation = 0.0f;
        float maxRotation = 0.0f;
        bool mirrorPairs = false;

        int minNodesPerGroup = 0;
        int maxNodesPerGroup = 0;
        float maxAngleBetweenNodes = 0.0f;
        float segmentLength = 0.0f;
        float strandWidth = 0.0f;
        SplineMode splineMode = SplineMode::Simple;
        /// For SpawningAreasAtLeafNodes: min even size for leaf areas (inclusive)
        int leafAreaMinSize = 0;
        /// For SpawningAreasAtLeafNodes: max even size for leaf areas (inclusive)
        int leafAreaMaxSize = 0;

        /// Min number of squares placed along the shape edge (CIRCLE ONLY for now)
        int minSquaresOnShape = 0;
        /// Max number of squares placed along the shape edge (CIRCLE ONLY for now)
        int maxSquaresOnShape = 0;
        /// Shape base to place squares around
        ShapeType shapeType = ShapeType::None;
        /// Minimum width (X) of each square area placed on the shape
        float minShapeSquareWidth = 0.0f;
        /// Maximum width (X) of each square area placed on the shape
        float maxShapeSquareWidth = 0.0f;
        /// Minimum depth (Z) of each square area placed on the shape
        float minShapeSquareDepth = 0.0f;
        /// Maximum depth (Z) of each square area placed on the shape
        float maxShapeSquareDepth = 0.0f;
        /// Will replace depth with width for perfect squares
        bool ignoreSquareDepth = false;
        /// 0 equals always using the minimum radius for a shape. 1 means it can double by random which spreads areas
        /// more
        float radiusMultiplier = 0.0f; // 0..1, as all that follow
        /// Chance to rotate squares to face the shape center; else use zero rotation
        float rotateTowardsCenterChance = 0.0f;
        /// Chance to spawn a single inner area inside the shape
        float innerAreaSpawnChance = 0.0f;
        /// Min fraction of the shape area to attempt to fill with the inner area
        float innerAreaFillMin = 0.0f;
        /// Max fraction of the shape area to attempt to fill with the inner area
        float innerAreaFillMax = 0.0f;

        static void Describe(TypeDescription<Step>& description);
    };

    std::vector<Step> steps;
    /// Seed: -1 means randomize each generation
    int seed = 0;
    /// Minimum supported map size
    Vector2 minimumSupportedMapSize;

    static std::vector<Ref<LevelGeneratorSetup>> LoadAllSetups();

    static void Describe(TypeDescription<LevelGeneratorSetup>& type);
};

void Describe(TypeDescription<LevelGeneratorSetup::StepType>& type);
void Describe(TypeDescription<LevelGeneratorSetup::SplineMode>& type);
void Describe(TypeDescription<LevelGeneratorSetup::ShapeType>& type);

/// Fills a map with formations, pass by pass.
class LevelGenerator2Setup final : public Engine::DataAsset {
public:
    struct Pass {
        int num = 0;
        Vector2 size = {10.0f, 10.0f};
        float rotationVariance = 0.0f;
        bool symmetrical = false;

        static void Describe(TypeDescription<Pass>& type);
    };

    int seed = 0;
    int maxNodes = 100;
    float minFormationSize = 10.0f;
    float maxFormationSize = 0.0f;
    float positionSnap = 1.0f;
    std::vector<Pass> passes;
    bool symmetrical = false;
    float keepFormationChance = 0.0f;

    static void Describe(TypeDescription<LevelGenerator2Setup>& type);
};

} // namespace LevelEditing
