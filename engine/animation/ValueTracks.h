#pragma once

#include "engine/animation/Track.h"
#include "engine/math/Curve.h"
#include "engine/math/Gradient.h"

namespace Engine {

/// Its object is active from the track's start on, and at no other time.
class ActivationTrack final : public Track {
public:
    /// Seconds; unless set, it stays active.
    std::optional<float> duration;
    /// The other way round: inactive from the start on.
    bool hides = false;

    float Length() const override { return duration.value_or(0.0f); }
    std::unique_ptr<BoundTrack> Bind(SceneObject& object) override;

    static void Describe(TypeDescription<ActivationTrack>& type);
};

/// The colour of a graphic, or the tint of a mesh.
class ColorTrack final : public Track {
public:
    /// By seconds.
    Gradient color;
    /// Goes before the alpha of `color`; alone, it leaves the colour to others.
    Curve alpha;

    float Length() const override;
    std::unique_ptr<BoundTrack> Bind(SceneObject& object) override;

    static void Describe(TypeDescription<ColorTrack>& type);
};

/// Any stored float of a component.
class FieldTrack final : public Track {
public:
    /// Class and field: "Light.intensity".
    std::string field;
    Curve value;

    float Length() const override;
    std::unique_ptr<BoundTrack> Bind(SceneObject& object) override;

    static void Describe(TypeDescription<FieldTrack>& type);
};

} // namespace Engine
