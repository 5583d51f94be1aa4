#pragma once

#include "foundation/EngineNames.h"

#include <vector>

namespace KorvaneModules::Quarlow {
class Element;
class IWorld;
struct LevelObjectData;
} // namespace KorvaneModules::Quarlow

namespace Client {

/// The masking objects of one tutorial step, and the walls that keep the hole out of them. All goes with it.
class MaskedAreas {
public:
    explicit MaskedAreas(Handle<KorvaneModules::Quarlow::IWorld> world);
    ~MaskedAreas();
    MaskedAreas(const MaskedAreas&) = delete;
    MaskedAreas& operator=(const MaskedAreas&) = delete;

    /// None, with an error in the log, for an unknown element.
    Handle<KorvaneModules::Quarlow::Element> Place(const KorvaneModules::Quarlow::LevelObjectData& record);
    /// What isn't drawn gets no walls.
    void FenceIn(const KorvaneModules::Quarlow::Element& element);

private:
    void AddWall(Vector3 position, float width, float depth);
    void Remove(KorvaneModules::Quarlow::Element& element);

    Handle<KorvaneModules::Quarlow::IWorld> world;
    std::vector<Handle<KorvaneModules::Quarlow::Element>> elements;
    std::vector<Handle<SceneObject>> walls;
    Subscription elementRemoved;
};

} // namespace Client
