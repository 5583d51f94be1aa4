/*
 * Turns the map data of an authoring scene into visible ground, edge and light, and makes sure
 * that a hole marker exists. When the root is enabled outside play, the callback runs first, then
 * the surroundings are rebuilt, then the marker is found or made. In play, enabling does nothing
 * and Start hands the root to the editor bridge. Goals are looked up and edited by id within the
 * same map data.
 */
#include "content/authoring/scene/LevelSceneRootComponent.h"

#include "assets/localization/LocalizedStringFieldAttribute.h"
#include "content/authoring/scene/GeneratorSetups.h"
#include "content/authoring/scene/HoleStartingPoint.h"
#include "content/authoring/utilities/DestroyChildren.h"
#include "content/authoring/utilities/TemporaryCopy.h"
#include "content/ground/LevelGroundMesh.h"
#include "content/ground/VisualLevelEdge.h"
#include "content/ground/VisualLevelThemeFactory.h"
#include "engine/render/Light.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace LevelEditing {

using Engine::Scene;
using KorvaneModules::Quarlow::MapData;
using EditorMapData = LevelSceneRootComponent::EditorMapData;

EditorMapData::Goal* EditorMapData::GetGoal(const ElementId& id)
{
    // The pointer leads into the vector itself, so adding or removing a goal can leave it
    // dangling. Use it at once and don't store it.
    const auto found = std::ranges::find(goals, id.Value(), &Goal::id);
    return found == goals.end() ? nullptr : &*found;
}

void EditorMapData::SetAsGoal(const ElementId& id)
{
    // A goal that exists keeps its amount and its collectAll. A new one gets just the id, and the
    // defaults of Goal fill in the rest.
    if (!GetGoal(id))
        goals.push_back({id.Value()});
}

void EditorMapData::RemoveGoal(const ElementId& id)
{
    // The distance from data() is the index: for the third goal it is 2, and begin() + 2 is
    // erased. An id that is no goal leaves the list as it is.
    if (const Goal* const goal = GetGoal(id))
        goals.erase(goals.begin() + (goal - goals.data()));
}

Ref<MapData> EditorMapData::ToMapData() const
{
    // Only size, tiles and the square-map switch go across; tile size, theme, goals and time stay
    // behind.
    const auto map = MakeRef<MapData>();
    map->Width = width;
    map->Height = height;
    map->Tiles = tiles;
    map->UseSquareMap = useSquareMap;
    return map;
}

void LevelSceneRootComponent::BuildEnvironmentForEditing()
{
    GetTransform().SetPosition({});
    // Without this, each enabling would add another ground and light beside the old ones. It also
    // takes whatever else was put below the root.
    DestroyChildrenImmediately(GetSceneObject());
    // Ground and edge are built from this one list, so both follow the same cells.
    const std::vector<KorvaneModules::Quarlow::Coord> cells = mapData.ToMapData()->Cells();
    const auto theme = ::Client::Quarlow::VisualLevelThemeFactory().Create(mapData.theme);

    SceneObject& groundObject = Scene::Create("Ground", &GetSceneObject());
    groundObject.SetHideFlags(HideAndDontSave);
    ground = groundObject.AddComponent<::Client::Meshes::LevelGroundMesh>();
    ground->BuildMesh(cells, *theme);
    groundObject.AddComponent<::Client::Quarlow::VisualLevelEdge>().Build(cells, *theme, mapData.themeSeed);
    // This has to come after both builds, as it reaches only the pieces that exist by then. It
    // goes one level deep: children of a piece are not visited.
    for (const auto& piece : groundObject.Children())
        piece->SetHideFlags(HideAndDontSave);

    SceneObject& sun = Scene::Create("Light", &GetSceneObject());
    sun.SetHideFlags(HideAndDontSave);
    sun.GetTransform().SetEulerAngles({78.0f, -110.0f, -105.0f});
    Engine::Light& light = sun.AddComponent<Engine::Light>();
    light.shadowStrength = 0.25f;
    light.skyColor = {0.12f, 0.13f, 0.15f, 1.0f}; // Under so high a sun, the usual sky would bleach everything.
}

void LevelSceneRootComponent::EnsureHole()
{
    // A marker that is already in the scene wins, so the place a designer gave it survives a
    // rebuild.
    hole = Scene::FindAny<HoleStartingPoint>();
    if (hole)
        return;
    // Made at the top of the scene and not below the root, where the next rebuild would destroy
    // it. It gets no hide flags either, unlike the ground and the light.
    SceneObject& marker = Scene::Create("[HOLE]");
    // The middle of the map on the ground: 80 by 80 cells give (40, 0, 40).
    marker.GetTransform().SetPosition(
        {static_cast<float>(mapData.width) * 0.5f, 0.0f, static_cast<float>(mapData.height) * 0.5f});
    hole = marker.AddComponent<HoleStartingPoint>();
}

void LevelSceneRootComponent::Enabled()
{
    if (editorBridge->IsPlaying())
        return;
    // Calling an empty std::function would throw. As this comes before the build, changes that the
    // callback makes to mapData already show in the ground.
    if (didEnableInEditor)
        didEnableInEditor(*this);
    BuildEnvironmentForEditing();
    EnsureHole();
}

void LevelSceneRootComponent::Start()
{
    if (editorBridge->IsPlaying())
        editorBridge->PlayLevelFromScene(*this);
}

void EditorMapData::Goal::Describe(TypeDescription<Goal>& type)
{
    type.Stored<&Goal::id>("id").Stored<&Goal::amount>("amount").Stored<&Goal::collectAll>("collectAll");
}

void EditorMapData::TutorialStep::Describe(TypeDescription<TutorialStep>& description)
{
    description.Stored<&TutorialStep::message>("message", KorvaneModules::Localization::LocalizedStringFieldAttribute())
        .Stored<&TutorialStep::type>("type")
        .Stored<&TutorialStep::payload>("payload")
        .Stored<&TutorialStep::IdToCollect>("IdToCollect")
        .Stored<&TutorialStep::AmountToCollect>("AmountToCollect");
}

void EditorMapData::GenerationToolData::Describe(TypeDescription<GenerationToolData>& type)
{
    type.Stored<&GenerationToolData::set>("set", Engine::Optional);
}

void EditorMapData::Describe(TypeDescription<EditorMapData>& type)
{
    type.Stored<&EditorMapData::width>("width")
        .Stored<&EditorMapData::height>("height")
        .Stored<&EditorMapData::tileSize>("tileSize")
        .Stored<&EditorMapData::useSquareMap>("useSquareMap")
        .Stored<&EditorMapData::tiles>("tiles")
        .Stored<&EditorMapData::goals>("goals")
        .Stored<&EditorMapData::tutorialSteps>("tutorialSteps")
        .Stored<&EditorMapData::timeIndSeconds>("timeIndSeconds")
        .Stored<&EditorMapData::difficulty>("difficulty")
        .Stored<&EditorMapData::levelType>("levelType")
        .Stored<&EditorMapData::theme>("theme")
        .Stored<&EditorMapData::themeSeed>("themeSeed")
        .Stored<&EditorMapData::generationToolData>("generationToolData");
}

void LevelSceneRootComponent::Describe(TypeDescription<LevelSceneRootComponent>& type)
{
    // Both handles are set anew whenever the root is enabled outside play, so what the file held
    // for them is replaced there.
    type.Is<Component>()
        .Stored<&LevelSceneRootComponent::mapData>("mapData")
        .Stored<&LevelSceneRootComponent::ground>("ground", Engine::Optional)
        .Stored<&LevelSceneRootComponent::hole>("hole", Engine::Optional);
}

} // namespace LevelEditing
