#pragma once

#include "engine/render/Overlay.h"
#include "level/world/ElementComponent.h"

namespace Engine {
class Body;
}

class BouyancySettings;
class WaterArea;

/// Lets an element float. The world gives one to each element that can fall; it is switched on only in water.
class WaterAreaFloater final : public ::Code::Client::Quarlow::ElementComponent, public Engine::IDrawsOverlay {
public:
    Engine::Ref<BouyancySettings> settings;
    /// How deep it sits: 0 on the surface, 1 fully under. When it isn't above 0, the settings decide.
    float submerged = 0.0f;

    const Engine::Handle<WaterArea>& GetWaterArea() const { return waterArea; }
    /// Wakes the element and lets it through the ground. Without an area it is put back on the ground, unless it has
    /// sunk into the hole.
    void SetWaterArea(Engine::Handle<WaterArea> area);

    void Created() override;
    void Step() override;
    void Update() override;
    void DrawOverlay() override;

    static void Describe(Engine::TypeDescription<WaterAreaFloater>& type);

private:
    bool IsOverHole() const;
    /// Whatever is all below the ground counts as swallowed, so away from the hole nothing may push it there.
    void KeepAfloat();

    Engine::Handle<WaterArea> waterArea;
    Engine::Handle<Engine::Body> body;
    float depth = 0.0f; // 0..1, of the last step
    float timeToNext = 0.0f; // seconds to the next splash
};
