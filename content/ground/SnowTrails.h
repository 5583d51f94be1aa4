#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Engine {
class Particles;
}

namespace KorvaneModules::Quarlow {
class Element;
class MainWorld;
class PhysicalElement;
} // namespace KorvaneModules::Quarlow

namespace Client::Snow {

/// Tells the height map who presses the snow in: the hole, and whatever moves along the ground. Each gets a stamp for
/// one frame, so the map's camera never has to draw the things themselves. Lies below the world.
class SnowTrails final : public Component {
public:
    /// On the layer that the height map's camera sees. A particle's size is the radius that it presses in.
    Handle<Engine::Particles> stamps;

    void Start() override;
    void LateUpdate() override;

    static void Describe(TypeDescription<SnowTrails>& type);

private:
    void Watch(const KorvaneModules::Quarlow::Element& element);
    void Stamp(Vector3 place, float radius) const;

    Handle<KorvaneModules::Quarlow::MainWorld> world;
    std::vector<Handle<KorvaneModules::Quarlow::PhysicalElement>> things;
    Subscription elementAdded;
};

} // namespace Client::Snow
