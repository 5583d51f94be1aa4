/*
 * Adds the types of the authoring tools to the module that it is given: formations, groups and
 * their patterns, randomizers, scene components, generator setups and the parts of a recipe.
 * RegisterContentTypes makes the module and calls this before it adds the content's own types. A
 * nested type needs an entry of its own beside that of its class.
 */
#include "content/ContentTypes.h"

#include "content/authoring/LevelRecipe.h"
#include "content/authoring/groups/CircleGroup.h"
#include "content/authoring/groups/CircularLayout.h"
#include "content/authoring/groups/ConeGroups.h"
#include "content/authoring/groups/Formations.h"
#include "content/authoring/groups/GridGroup.h"
#include "content/authoring/groups/GroupRandomizers.h"
#include "content/authoring/groups/SplineGroup.h"
#include "content/authoring/groups/SuperCircleGroup.h"
#include "content/authoring/scene/GeneratorSetups.h"
#include "content/authoring/scene/HoleStartingPoint.h"
#include "content/authoring/scene/LevelSceneRootComponent.h"
#include "content/authoring/scene/Markers.h"
#include "content/authoring/utilities/ElementTags.h"
#include "engine/types/TypeModule.h"

// Has to stay in the global namespace, where ContentTypes.h declares it. Inside LevelEditing it
// would be another function, and the call in RegisterContentTypes wouldn't link.
void RegisterAuthoringTypes(Engine::TypeModule& module)
{
    using namespace LevelEditing;
    module.Add<BaseFormation, SingleFormation, CircularLayout>();
    module.Add<BaseGroup::Mode, BaseGroup, StandAxis, PlacementVariancePreset, BaseGroupWithVariation>();
    module.Add<CircleGroup, CirclePatternBase, CirclePatternByRing, CirclePatternAlternating, SuperCircleGroup>();
    module.Add<GridMode, GridPatternBase, GridPatternBevel, GridPatternCheckered, GridPatternTopDressing, GridGroup>();
    module.Add<ConeGroup, ConeGroupLegacy, SplineBuilder::SplineSample, SplineGroup>();
    module.Add<GroupRandomizerBase, SuperCircleGroupRandomizer, GridGroupRandomizer>();

    using Map = LevelSceneRootComponent::EditorMapData;
    // Map is nested in the root component, so its parts, the map itself and the component are
    // three levels that are each added.
    module.Add<Map::Goal, Map::TutorialStep, Map::GenerationToolData, Map, LevelSceneRootComponent>();
    module.Add<HoleStartingPoint, TutorialObject, LevelSerializableItem>();

    using Setup = LevelGeneratorSetup;
    using Tags = Code::Client::LevelEditing::ElementTagsDatabase;
    module.Add<ElementIdSet, Setup::StepType, Setup::SplineMode, Setup::ShapeType, Setup::Step, Setup>();
    module.Add<LevelGenerator2Setup::Pass, LevelGenerator2Setup, Tags::Entry, Tags>();

    module.Add<RecipePatch, RecipeGroupType, RecipeRandomizer, RecipeGroup, RecipeGoal, RecipeStep, LevelRecipe>();
}
