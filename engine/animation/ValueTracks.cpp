/*
 * Lets a timeline switch objects on and off, colour graphics and meshes, and drive a stored float
 * of a component. Each Bind wraps its target in a bound track; a colour or field track whose
 * target is missing throws there, not while it plays. These two note the value found at binding
 * and mix from it, while activation is set outright.
 */
#include "engine/animation/ValueTracks.h"

#include "engine/render/MeshDrawer.h"
#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"
#include "engine/ui/Graphic.h"

#include <algorithm>
#include <fmt/format.h>

namespace Engine {

namespace {

// Has no Rest of its own, so the object stays as the last Apply with enough weight left it.
class BoundActivation final : public BoundTrack {
public:
    BoundActivation(const ActivationTrack& track, SceneObject& object)
        : track(track)
        , object(object)
    {
    }

    void Apply(const TrackMoment& moment) override
    {
        // The end is exclusive: with a duration of 2, 1.99 is still within and 2 is not.
        const bool isWithin = moment.time >= 0.0f && (!track.duration || moment.time < *track.duration);
        if (object && moment.weight >= 0.5f) // Nothing is half active: the stronger state decides.
            object->SetActive(isWithin != track.hides);
    }

private:
    const ActivationTrack& track;
    const Handle<SceneObject> object;
};

/// Colours a graphic or tints a mesh.
class BoundColor final : public BoundTrack {
public:
    BoundColor(const ColorTrack& track, MeshDrawer& drawer)
        : track(track)
        , drawer(drawer)
        , rest(drawer.tint)
    {
    }

    BoundColor(const ColorTrack& track, Graphic& graphic)
        : track(track)
        , graphic(graphic)
        , rest(graphic.GetColor())
    {
    }

    void Rest() override
    {
        // Without colour keys the track owns only the alpha: red, green and blue keep what others
        // have set.
        if (drawer || graphic)
            Set(track.color.keys.empty() ? Get().WithAlpha(rest.a) : rest);
    }

    void Apply(const TrackMoment& moment) override
    {
        if (!drawer && !graphic)
            return;
        const Color now = Get();
        // Without colour keys the colour at rest is the wanted one, so Mix leaves red, green and
        // blue as they are.
        Color wanted = track.color.keys.empty() ? rest : track.color.Evaluate(moment.time);
        if (track.alpha)
            wanted.a = track.alpha.Evaluate(moment.time);
        Set({moment.Mix(now.r, rest.r, wanted.r), moment.Mix(now.g, rest.g, wanted.g),
            moment.Mix(now.b, rest.b, wanted.b), moment.Mix(now.a, rest.a, wanted.a)});
    }

private:
    // Callers make sure that one of the two handles is set, since the drawer is read without a
    // check.
    Color Get() const { return graphic ? graphic->GetColor() : drawer->tint; }
    void Set(Color value)
    {
        if (graphic)
            graphic->SetColor(value);
        else
            drawer->tint = value;
    }

    const ColorTrack& track;
    const Handle<MeshDrawer> drawer;
    const Handle<Graphic> graphic;
    const Color rest;
};

/// Any stored number of a component. A graphic is built anew when one of its values was changed.
class BoundField final : public BoundTrack {
public:
    BoundField(const Curve& curve, Component& owner, float& number)
        : curve(curve)
        , owner(owner)
        , graphic(Cast<Graphic>(this->owner))
        , number(number)
        , rest(number)
    {
    }

    void Rest() override
    {
        if (owner)
            Set(rest);
    }

    void Apply(const TrackMoment& moment) override
    {
        // With a rest of 10, a curve at 20 and a weight of 0.5, a present 10 becomes 15; a second
        // such track brings it to 20.
        if (owner)
            Set(moment.Mix(number, rest, curve.Evaluate(moment.time)));
    }

private:
    void Set(float value)
    {
        number = value;
        if (graphic)
            graphic->MarkDirty();
    }

    const Curve& curve;
    const Handle<Component> owner;
    const Handle<Graphic> graphic;
    // Lies inside `owner`, so Rest and Apply check that handle before they touch it.
    float& number;
    const float rest;
};

} // namespace

std::unique_ptr<BoundTrack> ActivationTrack::Bind(SceneObject& object)
{
    return std::make_unique<BoundActivation>(*this, object);
}

void ActivationTrack::Describe(TypeDescription<ActivationTrack>& type)
{
    type.Is<Track>().Stored<&ActivationTrack::duration>("duration").Stored<&ActivationTrack::hides>("hides");
}

float ColorTrack::Length() const
{
    return std::max(color.keys.empty() ? 0.0f : color.keys.back().time, alpha.LastTime());
}

std::unique_ptr<BoundTrack> ColorTrack::Bind(SceneObject& object)
{
    // A mesh drawer goes first when the object has both; without one, a missing graphic makes
    // Needed throw.
    if (const Handle<MeshDrawer> drawer = object.Find<MeshDrawer>())
        return std::make_unique<BoundColor>(*this, *drawer);
    return std::make_unique<BoundColor>(*this, Needed<Graphic>(object));
}

void ColorTrack::Describe(TypeDescription<ColorTrack>& type)
{
    type.Is<Track>().Stored<&ColorTrack::color>("color").Stored<&ColorTrack::alpha>("alpha");
}

float FieldTrack::Length() const
{
    return value.LastTime();
}

std::unique_ptr<BoundTrack> FieldTrack::Bind(SceneObject& object)
{
    // The last dot parts class from field: "Light.intensity" gives "Light" and "intensity".
    // Without a dot there is no class, which throws below.
    const size_t dot = field.rfind('.');
    const TypeInfo* const info = dot == std::string::npos ? nullptr : Types::FindForContent(field.substr(0, dot));
    if (!info)
        throw std::invalid_argument(fmt::format("\"{}\" doesn't begin with a class", field));

    Component& owner = Needed(object, info->id);
    float* number = nullptr;
    // The cast to `void*` yields the address of the whole object, even if its Component part
    // doesn't lie at the beginning.
    owner.Class().ForEachStored(dynamic_cast<void*>(&owner), [&](const TypeInfo::Member& member, void* part) {
        if (member.name == field.substr(dot + 1) && member.type->kind == ValueKind::Float)
            number = static_cast<float*>(member.address(part));
    });
    // Still null when the name is unknown or belongs to a member of another kind.
    if (!number)
        throw std::invalid_argument(fmt::format("\"{}\" is no stored float", field));
    return std::make_unique<BoundField>(value, owner, *number);
}

void FieldTrack::Describe(TypeDescription<FieldTrack>& type)
{
    type.Is<Track>().Stored<&FieldTrack::field>("field").Stored<&FieldTrack::value>("value");
}

} // namespace Engine
