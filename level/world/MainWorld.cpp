/*
 * Turns a level's records into a playable world and keeps ground and shaders in line with the hole
 * while it is played. `BuildWorld` shapes the ground and the hole first, then places the elements,
 * and only near its end sets the flag without which the frame callbacks do nothing. From then on
 * `Step` moves the opening in the colliders and `LateUpdate` informs the plane renderers, each
 * comparing the hole with the place it last handled. Elements made along the way are noted in
 * lists that `TearDownWorld` works through.
 */
#include "level/world/MainWorld.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "content/ground/AroundLevelGroundMesh.h"
#include "content/ground/DeformableGround.h"
#include "content/ground/IVisualLevelThemeFactory.h"
#include "content/ground/LevelGroundColliders.h"
#include "content/ground/LevelGroundMesh.h"
#include "content/ground/VisualLevelEdge.h"
#include "content/props/BouyancySettings.h"
#include "content/props/WaterAreaFloater.h"
#include "content/sights/FleeEntity.h"
#include "content/sights/MirrorCamera.h"
#include "engine/core/Log.h"
#include "engine/math/Numbers.h"
#include "engine/render/Camera.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/HoleController.h"
#include "level/hole/HoleGroundCollidersSystem.h"
#include "level/hole/HolePlaneRenderer.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/steering/CameraController.h"
#include "level/world/Element.h"
#include "level/world/PhysicalElement.h"
#include "level/world/internal/RequiredRecord.h"

#include <utility>

namespace KorvaneModules::Quarlow {

using ::Client::Quarlow::VisualLevelTheme;

IHole& MainWorld::Hole() const
{
    return *hole;
}

ILevelCameras& MainWorld::LevelCameras() const
{
    return *cameras;
}

void MainWorld::BuildWorld(const Ref<QuarlowLevel>& level, const Ref<ILevelPlayServices>& levelServices)
{
    // Kept before any element is made, because `CreateElement` injects this member.
    services = levelServices;
    // All records are fetched before the ground is touched, so a level that lacks one fails before
    // anything is half built.
    const Ref<MapData> map = RequiredRecord<MapData>(*level);
    const Ref<LevelMetaData> metaData = RequiredRecord<LevelMetaData>(*level);
    const Ref<LevelObjectsData> objects = RequiredRecord<LevelObjectsData>(*level);
    const Ref<VisualLevelTheme> theme = ThemeFactory().Create(metaData->Theme);

    SetSize(map->Width, map->Height);
    const std::vector<Coord> levelCells = GetMapDataCoords(*map);
    for (const Coord cell : levelCells)
        AddCell(cell);

    for (const auto& groundMesh : groundMeshes)
        groundMesh->BuildMesh(levelCells, *theme);
    aroundGroundMesh->BuildMesh(levelCells, *theme);
    // Read after the meshes are built, since the collider system is set up with these bounds. `at`
    // throws when the template has no ground mesh.
    const Engine::Box groundBounds = groundMeshes.at(0)->Bounds();
    groundColliders->BuildGroundColliders(levelCells, MapData::TileSize);

    IHoleSizeProgression& holeSizeProgression = services->HoleSizeProgression();
    // The hole needs its place and size before `OpenGround`, which reads both back from it.
    hole->GenerateHole({map->HolePosition.X, 0.0f, map->HolePosition.Z}, holeSizeProgression.CurrentSize());
    holeGroundCollidersSystem->Initialize(groundBounds, holeSizeProgression);
    OpenGround();

    if (objects->LevelObjects) {
        for (const LevelObjectData& record : *objects->LevelObjects) {
            if (!HasTemplate(record.Id)) { // A level may be newer than the game.
                Engine::Log::Error("Level {} is played without the unknown element \"{}\"", level->Name(), record.Id);
                continue;
            }
            const Vector3 position = InstantiateFromLevelObjectData(record).GetTransform().Position();
            // Only the cell nearest to the element's position counts, however large the element
            // is: x 2.6 and z 4.2 give cell (3, 4). An element beyond the map is still created but
            // covers no cell.
            const Coord cell = {Engine::RoundToInt(position.x), Engine::RoundToInt(position.z)};
            if (IsCoordinateInWorld(cell))
                coordsInitiallyCoveredByObject.Add(cell);
        }
    }

    PublishHole();
    visualLevelEdge->Build(levelCells, *theme, metaData->ThemeSeed);
    // Only the scale is set here. Ground and shaders follow through the comparisons in `Step` and
    // `LateUpdate`, which include the size.
    holeResized = holeSizeProgression.OnSizeChanged().Subscribe([this](float size) { hole->SetScale(size); });
    if (theme->EffectInFrontOfCamera()) {
        Transform& effect =
            Engine::Scene::Copy(theme->EffectInFrontOfCamera(), &effectInFrontOfCamera_Pivot->GetSceneObject())
                .GetTransform();
        // Drops any offset the copy brings from its template, so that it sits exactly on the
        // pivot.
        effect.SetLocalPosition({});
        effect.SetLocalRotation({});
    }
    if (theme->UseHeightMapGround())
        UseHeightMapGround(*theme);
    // The hole has been opened and published once by now, so both remembered places are filled
    // before the frame callbacks compare against them.
    isBuilt = true;
    BaseWorld::BuildWorld(level, levelServices);
}

void MainWorld::UseHeightMapGround(const VisualLevelTheme& theme)
{
    // Switched off rather than never built, since `BuildWorld` has already taken the ground's
    // bounds from the first of them.
    for (const auto& groundMesh : groundMeshes)
        groundMesh->GetSceneObject().SetActive(false);
    ::Client::DeformableGround& ground = Engine::Scene::Copy(deformableGround, &GetSceneObject());
    ground.GetTransform().SetLocalPosition({});
    ground.Initialize(cameras->targetCamera, theme.HeightMapMaterial());
}

void MainWorld::TearDownWorld()
{
    WorldPool().ReturnAllInstancesToPersistedLocation();
    for (const Handle<SceneObject>& object : objectsToDestroy)
        Engine::Scene::Destroy(object);
    // This list and the one below are both left empty, so a repeated call doesn't destroy the same
    // objects again.
    objectsToDestroy.clear();

    // What waits in the pool would keep this level alive, with its routines, until its next use.
    for (const Handle<Element>& element : std::exchange(pooledElements, {})) {
        // Handles whose element is gone by now are passed over.
        if (element)
            element->InjectLevelPlayServices(nullptr);
    }
}

// Remembers a pooled element so that teardown can take the services from it again. Noting it for
// destruction and injecting services are left to the caller.
Element& MainWorld::CreateElement(const Ref<Element>& elementTemplate, Vector3 position, Vector3 eulerAngles)
{
    Element& element = BaseWorld::CreateElement(elementTemplate, position, eulerAngles);
    if (element.UsePooling())
        pooledElements.emplace_back(element);
    return element;
}

// An element asked for by id is complete on return: noted for destruction, given the services, the
// water settings if it is physical, and the hole and camera where its parts need them.
Element& MainWorld::CreateElement(std::string_view id, Vector3 position, Vector3 eulerAngles)
{
    Element& element = BaseWorld::CreateElement(id, position, eulerAngles);
    RegisterObjectForCleanUp(element);
    element.InjectLevelPlayServices(services);
    if (element.HasElementComponent<PhysicalElement>()) {
        // Looked for first, because a template may bring its own floater and a pooled element may
        // still have the one added on an earlier use.
        Handle<WaterAreaFloater> floater = element.GetSceneObject().Find<WaterAreaFloater>();
        if (!floater)
            floater = element.GetSceneObject().AddComponent<WaterAreaFloater>();
        floater->settings = buoyancySettings;
    }
    FillIn(element.GetSceneObject());
    return element;
}

void MainWorld::FillIn(SceneObject& element) const
{
    // Written anew for each element made by id, since a reused one may still point into an earlier
    // world.
    if (const Handle<FleeEntity> shy = element.Find<FleeEntity>())
        shy->player = hole->GetTransform();
    if (const Handle<MirrorCamera> mirror = element.Find<MirrorCamera>())
        mirror->mainCamera = cameras->targetCamera;
}

Element& MainWorld::InstantiateFromLevelObjectData(const LevelObjectData& record)
{
    Element& element = CreateElement(record.Id, record.Position.ToVector3(), record.EulerRotation.ToVector3());
    element.InitializeFromLevelData(record);
    // Covers the child objects too. `CreateElement` in this class doesn't do this, so it holds for
    // elements from level data.
    element.GetSceneObject().SetLayerOfSubtree(Engine::Layers::ByName("CollectableObjects"));
    return element;
}

void MainWorld::RegisterObjectForCleanUp(Element& element)
{
    objectsToDestroy.emplace_back(element.GetSceneObject());
}

std::vector<Coord> MainWorld::GetMapDataCoords(const MapData& map)
{
    return map.Cells();
}

// Tells of the start only: the set is filled while building and never shrinks, so a cell still
// counts after its element was collected.
bool MainWorld::WasObjectOnCoordAtStart(Coord cell) const
{
    return coordsInitiallyCoveredByObject.Contains(cell);
}

// Height is left out, so a hole that only moves up or down causes no update.
bool MainWorld::HolePlace::operator==(const HolePlace& other) const
{
    return position.x == other.position.x && position.z == other.position.z && size == other.size;
}

MainWorld::HolePlace MainWorld::CurrentHolePlace() const
{
    return {hole->WorldPosition(), hole->Size()};
}

void MainWorld::PublishHole()
{
    // The same copy is remembered and sent, so later comparisons are against exactly what the
    // shaders were told.
    publishedPlace = CurrentHolePlace();
    for (const auto& planeRenderer : planeRenderers)
        planeRenderer->UpdateGlobalHoleShaderParameters(publishedPlace.position, publishedPlace.size);
}

void MainWorld::OpenGround()
{
    openedPlace = CurrentHolePlace();
    // The colliders work in the ground plane: a hole at (3, 0, 5) opens them at (3, 5).
    holeGroundCollidersSystem->UpdateColliders({openedPlace.position.x, openedPlace.position.z}, openedPlace.size);
}

void MainWorld::Step()
{
    // A hole that rests costs only this comparison, and the colliders are left alone.
    if (isBuilt && !(openedPlace == CurrentHolePlace()))
        OpenGround();
}

void MainWorld::LateUpdate()
{
    // Has its own remembered place, because colliders and shaders are updated at different moments
    // and one mustn't mark the other as done.
    if (isBuilt && !(publishedPlace == CurrentHolePlace()))
        PublishHole();
}

void MainWorld::Describe(TypeDescription<MainWorld>& type)
{
    type.Is<BaseWorld>()
        .ExecutionOrder(1) // The ground follows the hole in the same step.
        .Stored<&MainWorld::buoyancySettings>("buoyancySettings")
        .Stored<&MainWorld::objectsParent>("objectsParent")
        .Stored<&MainWorld::planeRenderers>("planeRenderers")
        .Stored<&MainWorld::groundMeshes>("groundMeshes")
        .Stored<&MainWorld::aroundGroundMesh>("aroundGroundMesh")
        .Stored<&MainWorld::groundColliders>("groundColliders")
        .Stored<&MainWorld::hole>("hole")
        .Stored<&MainWorld::visualLevelEdge>("visualLevelEdge")
        .Stored<&MainWorld::holeGroundCollidersSystem>("holeGroundCollidersSystem")
        .Stored<&MainWorld::cameras>("cameras")
        .Stored<&MainWorld::deformableGround>("deformableGround")
        .Stored<&MainWorld::effectInFrontOfCamera_Pivot>("effectInFrontOfCamera_Pivot");
}

} // namespace KorvaneModules::Quarlow
