/*
 * Gathers an authoring scene into the level data that the game loads. `ExportScene` takes the
 * settings from the root, the hole's position from its marker in the scene, and the objects from
 * the elements below the layout. The object records are made before the goals, because goals are
 * checked and counted against them. A tutorial is added when the settings have steps.
 */
#include "content/authoring/internal/SceneExport.h"

#include "content/authoring/scene/HoleStartingPoint.h"
#include "content/authoring/scene/LevelSceneRootComponent.h"
#include "content/authoring/scene/Markers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/MapData.h"
#include "level/records/TimeData.h"
#include "level/records/TutorialsData.h"
#include "level/world/Element.h"

#include <algorithm>
#include <fmt/format.h>
#include <stdexcept>

namespace LevelEditing {

using namespace KorvaneModules::Quarlow;
using EditorMapData = LevelSceneRootComponent::EditorMapData;

namespace {

// Keeps the order of the elements.
std::vector<LevelObjectData> RecordsOf(const std::vector<Handle<Element>>& elements)
{
    std::vector<LevelObjectData> records;
    records.reserve(elements.size());
    for (const Handle<Element>& element : elements)
        records.push_back(element->SerializeToLevelData());
    return records;
}

Ref<GoalsData> ExportGoals(const EditorMapData& map, const std::vector<LevelObjectData>& objects)
{
    const auto goals = MakeRef<GoalsData>();
    for (const EditorMapData::Goal& goal : map.goals) {
        const auto present = static_cast<int>(std::ranges::count(objects, goal.id, &LevelObjectData::Id));
        // "All" needs at least one in the level. A fixed amount must not be negative or exceed
        // what is there: with 4 present, 4 passes and 5 throws.
        if (goal.collectAll ? present == 0 : goal.amount < 0 || present < goal.amount) {
            throw std::invalid_argument(fmt::format("the goal is {} {}, but the level has {}",
                goal.collectAll ? "all" : std::to_string(goal.amount), goal.id, present));
        }
        // "All" is written as a plain number, so a goal for all of 7 objects becomes 7. Objects
        // added after this point would not be counted.
        goals->Goals->push_back({goal.id, goal.collectAll ? present : goal.amount});
    }
    return goals;
}

// All steps are written first, since the markers then look them up by index.
Ref<TutorialsData> ExportTutorial(const EditorMapData& map, const SceneObject& layout)
{
    const auto tutorial = MakeRef<TutorialsData>();
    for (const EditorMapData::TutorialStep& step : map.tutorialSteps) {
        tutorial->Steps->push_back({.message = step.message,
            .type = step.type,
            .payload = step.payload,
            .IdToCollect = step.IdToCollect,
            .AmountToCollect = step.AmountToCollect});
    }
    for (const Handle<TutorialObject>& marker : layout.FindAllBelow<TutorialObject>()) {
        // Throws for a marker whose step doesn't exist. Several markers may share a step; their
        // objects are appended.
        auto& objects = *tutorial->Steps->at(static_cast<size_t>(marker->step)).MaskingObjects;
        std::ranges::move(RecordsOf(marker->GetSceneObject().FindAllBelow<Element>()), std::back_inserter(objects));
    }
    return tutorial;
}

} // namespace

// Elements that don't lie below a marked item are left out, here and so also in the goal counts
// and in `CheckLayout`.
std::vector<Handle<Element>> ExportedElements(const SceneObject& layout)
{
    std::vector<Handle<Element>> elements;
    for (const Handle<LevelSerializableItem>& item : layout.FindAllBelow<LevelSerializableItem>())
        std::ranges::copy(item->GetSceneObject().FindAllBelow<Element>(), std::back_inserter(elements));
    return elements;
}

Ref<KorvaneModules::LevelAssetFramework::LevelData> ExportScene(
    const LevelSceneRootComponent& root, const SceneObject& layout)
{
    const EditorMapData& settings = root.mapData;
    const Ref<MapData> map = settings.ToMapData();
    // The hole's place is read from the scene, so moving its marker there is what counts.
    map->HolePosition = SerializableVector3(root.hole->GetTransform().Position());
    const auto meta = MakeRef<LevelMetaData>();
    meta->Difficulty = settings.difficulty;
    meta->Type = settings.levelType;
    meta->Theme = settings.theme;
    meta->ThemeSeed = settings.themeSeed;
    const auto objects = MakeRef<LevelObjectsData>();
    objects->LevelObjects = RecordsOf(ExportedElements(layout));
    const auto time = MakeRef<TimeData>();
    time->TimeInSeconds = settings.timeIndSeconds;

    const auto level = MakeRef<KorvaneModules::LevelAssetFramework::LevelData>();
    // Needs the records filled in above; on an empty list any goal for "all" or for more than 0
    // would throw.
    level->SetData(ExportGoals(settings, *objects->LevelObjects));
    level->SetData(map);
    level->SetData(meta);
    level->SetData(objects);
    level->SetData(time);
    // Without steps the level holds no tutorial data at all, rather than an empty one.
    if (!settings.tutorialSteps.empty())
        level->SetData(ExportTutorial(settings, layout));
    return level;
}

} // namespace LevelEditing
