/*
 * Adds offsets, turns and scale factors from curves to the placement that an object had when it
 * was bound. Bind makes a BoundTransform, which records that placement; Rest puts it back and
 * Apply builds on what it finds, so that several tracks on one object add up. Position, rotation
 * and scale are handled apart, and one without any curve is not touched.
 */
#include "engine/animation/TransformTrack.h"

#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"

#include <algorithm>

namespace Engine {

namespace {

class BoundTransform final : public BoundTrack {
public:
    BoundTransform(const TransformTrack& track, Transform& transform)
        : track(track)
        , transform(transform)
        , rect(Cast<UiRect>(this->transform))
        , restPosition(Position())
        , restRotation(transform.LocalRotation())
        , restScale(transform.LocalScale())
    {
    }

    void Rest() override
    {
        if (!transform)
            return;
        if (Moves()) {
            const Vector3 now = Position();
            // An axis without a curve keeps its present value, which may come from elsewhere.
            SetPosition(
                {track.x ? restPosition.x : now.x, track.y ? restPosition.y : now.y, track.z ? restPosition.z : now.z});
        }
        if (Turns())
            transform->SetLocalRotation(restRotation);
        if (Scales())
            transform->SetLocalScale(restScale);
    }

    void Apply(const TrackMoment& moment) override
    {
        if (!transform)
            return;
        const float time = moment.time;
        if (Moves()) {
            const Vector3 offset = {track.x.Evaluate(time), track.y.Evaluate(time), track.z.Evaluate(time)};
            // Added to what earlier tracks have left: an offset of 8 at a weight of 0.25 moves it
            // by 2.
            SetPosition(Position() + offset * moment.weight);
        }
        if (Turns()) {
            const auto turn =
                Quaternion::Euler(track.turnX.Evaluate(time), track.turnY.Evaluate(time), track.turnZ.Evaluate(time));
            // Slerp takes the weight's share of the turn: at 0.5, 90 degrees about one axis become
            // 45. As the right-hand factor it turns about the object's own axes.
            transform->SetLocalRotation(transform->LocalRotation() * Slerp(Quaternion::Identity, turn, moment.weight));
        }
        if (Scales()) {
            // A missing curve counts as a factor of 1, which leaves the product as it is.
            const auto factor = [time](const Curve& curve) { return curve ? curve.Evaluate(time) : 1.0f; };
            const Vector3 even = restScale * factor(track.scale);
            const Vector3 now = transform->LocalScale();
            // With a rest scale of 2, a common factor of 1.5 and a `scaleX` of 2, x is wanted at
            // 6; at a weight of 0.5, a present 2 becomes 4.
            transform->SetLocalScale({moment.Mix(now.x, restScale.x, even.x * factor(track.scaleX)),
                moment.Mix(now.y, restScale.y, even.y * factor(track.scaleY)),
                moment.Mix(now.z, restScale.z, even.z * factor(track.scaleZ))});
        }
    }

private:
    bool Moves() const { return track.x || track.y || track.z; }
    bool Turns() const { return track.turnX || track.turnY || track.turnZ; }
    bool Scales() const { return track.scale || track.scaleX || track.scaleY || track.scaleZ; }

    /// An anchored position stays right when the screen changes its shape.
    Vector3 Position() const
    {
        if (!rect)
            return transform->LocalPosition();
        const Vector2 anchored = rect->AnchoredPosition();
        return {anchored.x, anchored.y, rect->LocalPosition().z};
    }

    void SetPosition(Vector3 position) const
    {
        if (!rect) {
            transform->SetLocalPosition(position);
            return;
        }
        // Depth is no part of the anchored position, so it goes through the local one, and only
        // when a curve moves it.
        if (track.z) {
            const Vector3 local = rect->LocalPosition();
            rect->SetLocalPosition({local.x, local.y, position.z});
        }
        rect->SetAnchoredPosition({position.x, position.y});
    }

    const TransformTrack& track;
    // This and `rect` must be declared before `restPosition`: members are initialised in this
    // order, and Position() reads both handles.
    const Handle<Transform> transform;
    const Handle<UiRect> rect;
    const Vector3 restPosition;
    const Quaternion restRotation;
    const Vector3 restScale;
};

} // namespace

float TransformTrack::Length() const
{
    // The longest curve decides: with `x` ending at 1 and `turnZ` at 2.5, the track is 2.5 long.
    float length = 0.0f;
    for (const Curve* curve : {&x, &y, &z, &turnX, &turnY, &turnZ, &scale, &scaleX, &scaleY, &scaleZ})
        length = std::max(length, curve->LastTime());
    return length;
}

std::unique_ptr<BoundTrack> TransformTrack::Bind(SceneObject& object)
{
    return std::make_unique<BoundTransform>(*this, object.GetTransform());
}

void TransformTrack::Describe(TypeDescription<TransformTrack>& type)
{
    type.Is<Track>()
        .Stored<&TransformTrack::x>("x")
        .Stored<&TransformTrack::y>("y")
        .Stored<&TransformTrack::z>("z")
        .Stored<&TransformTrack::turnX>("turnX")
        .Stored<&TransformTrack::turnY>("turnY")
        .Stored<&TransformTrack::turnZ>("turnZ")
        .Stored<&TransformTrack::scale>("scale")
        .Stored<&TransformTrack::scaleX>("scaleX")
        .Stored<&TransformTrack::scaleY>("scaleY")
        .Stored<&TransformTrack::scaleZ>("scaleZ");
}

} // namespace Engine
