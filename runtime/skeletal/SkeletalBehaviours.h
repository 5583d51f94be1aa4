#pragma once

#include "engine/math/Color.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <functional>

namespace Engine {
struct Slot;
}

// Each works on the skeleton of its own object, and does nothing without one.
namespace KorvaneModules::Skeletal {

using SlotFilter = std::function<bool(const Engine::Slot&)>;

/// Tints the skeleton, each time that it is enabled.
class SkeletalColorizer final : public Component {
public:
    Engine::Color color = Engine::Color::Clear;

    Engine::Color GetColor() const { return color; }
    /// Of the skeleton as a whole; `color` stays.
    void SetColor(Engine::Color value);
    /// Moves the tint from the skeleton to its slots: those that the filter turns down get `color`.
    void SetSlotsColor(Engine::Color value, const SlotFilter& filter);

    void Enabled() override { SetColor(color); }

    static void Describe(TypeDescription<SkeletalColorizer>& type);
};

/// Lets slots pulse between the colorizer's colour and another one.
class SkeletalColorPulsator final : public Component {
public:
    /// Pulses a second.
    float speed = 1.0f;
    /// Above 1 it lingers at `colorA`, below at `colorB`.
    float bias = 1.0f;
    /// In pulses.
    float phase = 0.0f;
    /// Becomes the colorizer's each time that this is enabled.
    Engine::Color colorA = Engine::Color::White;
    Engine::Color colorB = {1.0f, 1.0f, 1.0f, 0.0f};

    Engine::Color ColorA() const { return colorA; }
    void SetColorA(Engine::Color value) { colorA = value; }
    Engine::Color ColorB() const { return colorB; }
    void SetColorB(Engine::Color value) { colorB = value; }
    /// Which slots pulse; none: all.
    void SetSlotFilter(SlotFilter filter) { slotFilter = std::move(filter); }

    void Enabled() override;
    void Update() override;
    void Disabled() override;

    static void Describe(TypeDescription<SkeletalColorPulsator>& type);

private:
    float elapsed = 0.0f;
    Handle<SkeletalColorizer> colorizer;
    Engine::Color startColor;
    SlotFilter slotFilter;
};

/// Keeps figures that play the same animation out of step.
class SkeletalStartTime final : public Component {
public:
    /// 0..1 of the animation on track 0.
    float startTime = 0.0f;

    void ApplyStartTime();

    void Enabled() override { ApplyStartTime(); }

    static void Describe(TypeDescription<SkeletalStartTime>& type);
};

} // namespace KorvaneModules::Skeletal
