#pragma once

#include "level/world/BaseWorld.h"

#include <string_view>
#include <vector>

class BouyancySettings;

namespace Client {
class DeformableGround;
}

namespace Client::Meshes {
class AroundLevelGroundMesh;
class LevelGroundColliders;
class LevelGroundMesh;
} // namespace Client::Meshes

namespace Client::Quarlow {
class CameraController;
class HoleController;
class VisualLevelEdge;
class VisualLevelTheme;
} // namespace Client::Quarlow

namespace KorvaneModules::Quarlow {

class MapData;
class HoleGroundCollidersSystem;
class HolePlaneRenderer;
class IHole;
class ILevelCameras;
struct LevelObjectData;

/// The game's world. Its template holds the hole, the cameras and the ground; `BuildWorld` shapes them for one level.
class MainWorld final : public BaseWorld {
public:
    /// For everything that floats.
    Ref<BouyancySettings> buoyancySettings;
    Handle<Transform> objectsParent;
    std::vector<Handle<HolePlaneRenderer>> planeRenderers;
    /// At least one; the first is as large as the ground under which the hole opens.
    std::vector<Handle<::Client::Meshes::LevelGroundMesh>> groundMeshes;
    Handle<::Client::Meshes::AroundLevelGroundMesh> aroundGroundMesh;
    Handle<::Client::Meshes::LevelGroundColliders> groundColliders;
    Handle<::Client::Quarlow::HoleController> hole;
    Handle<::Client::Quarlow::VisualLevelEdge> visualLevelEdge;
    Handle<HoleGroundCollidersSystem> holeGroundCollidersSystem;
    Handle<::Client::Quarlow::CameraController> cameras;
    /// A template; takes the place of the ground meshes in themes with a height map.
    Ref<::Client::DeformableGround> deformableGround;
    /// Carries the theme's effect.
    Handle<Transform> effectInFrontOfCamera_Pivot;

    Transform& ObjectsParent() const { return *objectsParent; }
    IHole& Hole() const;
    ILevelCameras& LevelCameras() const;

    /// Once, after `Inject`. Throws for a level without map, meta data or objects; leaves out unknown elements.
    void BuildWorld(const Ref<QuarlowLevel>& level, const Ref<ILevelPlayServices>& services) override;
    /// Parks what is pooled and destroys the elements. Whoever made the world destroys its object afterwards.
    void TearDownWorld();

    Element& CreateElement(const Ref<Element>& elementTemplate, Vector3 position, Vector3 eulerAngles) override;
    /// With the level's services, ready to play.
    Element& CreateElement(std::string_view id, Vector3 position, Vector3 eulerAngles) override;
    Element& InstantiateFromLevelObjectData(const LevelObjectData& record);
    /// Destroyed with the world.
    void RegisterObjectForCleanUp(Element& element);
    /// False beyond the map.
    bool WasObjectOnCoordAtStart(Coord cell) const;
    /// Its tiles, or all of its rectangle when it lists none.
    static std::vector<Coord> GetMapDataCoords(const MapData& map);

    void Step() override;
    void LateUpdate() override;

    static void Describe(TypeDescription<MainWorld>& type);

private:
    /// Where the hole was when somebody was last told.
    struct HolePlace {
        Vector3 position;
        float size = 0.0f;

        bool operator==(const HolePlace& other) const; // to the last bit
    };
    void UseHeightMapGround(const ::Client::Quarlow::VisualLevelTheme& theme);
    /// Tells a new element of the hole and the camera, at which its template can't point.
    void FillIn(SceneObject& element) const;
    HolePlace CurrentHolePlace() const;
    void PublishHole();
    void OpenGround();

    std::vector<Handle<SceneObject>> objectsToDestroy;
    std::vector<Handle<Element>> pooledElements; // once for each time that one was taken from the pool
    OrderedSet<Coord> coordsInitiallyCoveredByObject;
    Ref<ILevelPlayServices> services;
    HolePlace publishedPlace; // told to the shaders
    HolePlace openedPlace; // where the ground is open
    bool isBuilt = false;
    Subscription holeResized;
};

} // namespace KorvaneModules::Quarlow
