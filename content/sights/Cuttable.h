#pragma once

#include "engine/math/Gradient.h"
#include "engine/render/Overlay.h"
#include "fibers/Fiber.h"
#include "level/world/ElementComponent.h"
#include "level/world/ICollectableForHole.h"

#include <cstdint>

namespace Engine {
class Drawer;
}

namespace Code::Client::Quarlow {

class CuttableGrassSettings;

/// A tuft of grass, or a plant like it. It doesn't fall: when the hole comes near it counts as collected at once,
/// sprays its clippings and sinks into the ground. Tufts come by the hundred, so they take turns in looking.
class Cuttable final : public ElementComponent, public ICollectableForHole, public Engine::IDrawsOverlay {
public:
    /// Whether it turns by chance, however the level has placed it.
    bool randomRotation = false;
    Ref<CuttableGrassSettings> settings;
    Engine::Gradient particleColor;
    /// Files may hold it; it has no effect.
    Handle<Engine::Drawer> renderer;
    int32_t sizePoints = 1;
    /// It looks for the hole in one of so many frames; counts as 1 at least.
    int32_t frameSplitCount = 5;

    int SizePoints() const override { return sizePoints; }

    void Created() override;
    void Start() override;
    void Update() override;
    void DrawOverlayWhenSelected() override;

    static void Describe(TypeDescription<Cuttable>& type);

private:
    int32_t FramesOfRound() const;
    bool IsInReach() const;
    Fibers::Routine Sink();

    bool consumed = false;
    float designatedRandom = 0.0f; // -1..1
    int32_t frameSlot = 0;
    Fibers::Fiber animFiber{Fibers::FiberBucket::Manual};
};

} // namespace Code::Client::Quarlow
