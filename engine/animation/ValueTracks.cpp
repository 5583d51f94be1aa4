#include "engine/animation/ValueTracks.h"

#include "engine/render/MeshDrawer.h"
#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"
#include "engine/ui/Graphic.h"

#include <algorithm>
#include <fmt/format.h>

namespace Engine {

namespace {

class BoundActivation final : public BoundTrack {
public:
    BoundActivation(const ActivationTrack& track, SceneObject& object)
        : track(track)
        , object(object)
    {
    }

    void Apply(const TrackMoment& moment) override
    {
        const bool isWithin = moment.time >= 0.0f && (!track.duration || moment.time < *track.duration);
        if (object && moment.weight >= 0.5f) // Nothing is half active: the stronger state decides.
            object->SetActive(isWithin != track.hides);
    }

private:
    const ActivationTrack& track;
    const Handle<SceneObject> object;
};

/// A stored value of a component. A graphic is built anew when one of its values was changed.
template <class T> class Field {
public:
    Field(Component& owner, T& value)
        : owner(owner)
        , graphic(Cast<Graphic>(this->owner))
        , value(value)
        , rest(value)
    {
    }

    explicit operator bool() const { return static_cast<bool>(owner); }
    const T& Get() const { return value; }
    const T& AtRest() const { return rest; }
    void Set(const T& changed)
    {
        value = changed;
        if (graphic)
            graphic->MarkDirty();
    }

private:
    const Handle<Component> owner;
    const Handle<Graphic> graphic;
    T& value;
    const T rest;
};

class BoundColor final : public BoundTrack {
public:
    BoundColor(const ColorTrack& track, Component& owner, Color& color)
        : track(track)
        , color(owner, color)
    {
    }

    void Rest() override
    {
        if (color)
            color.Set(track.color.keys.empty() ? color.Get().WithAlpha(color.AtRest().a) : color.AtRest());
    }

    void Apply(const TrackMoment& moment) override
    {
        if (!color)
            return;
        const Color now = color.Get();
        const Color rest = color.AtRest();
        Color wanted = track.color.keys.empty() ? rest : track.color.Evaluate(moment.time);
        if (track.alpha)
            wanted.a = track.alpha.Evaluate(moment.time);
        color.Set({moment.Mix(now.r, rest.r, wanted.r), moment.Mix(now.g, rest.g, wanted.g),
            moment.Mix(now.b, rest.b, wanted.b), moment.Mix(now.a, rest.a, wanted.a)});
    }

private:
    const ColorTrack& track;
    Field<Color> color;
};

class BoundField final : public BoundTrack {
public:
    BoundField(const Curve& curve, Component& owner, float& number)
        : curve(curve)
        , number(owner, number)
    {
    }

    void Rest() override
    {
        if (number)
            number.Set(number.AtRest());
    }

    void Apply(const TrackMoment& moment) override
    {
        if (number)
            number.Set(moment.Mix(number.Get(), number.AtRest(), curve.Evaluate(moment.time)));
    }

private:
    const Curve& curve;
    Field<float> number;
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
    if (const Handle<MeshDrawer> drawer = object.Find<MeshDrawer>())
        return std::make_unique<BoundColor>(*this, *drawer, drawer->tint);
    auto& graphic = Needed<Graphic>(object);
    return std::make_unique<BoundColor>(*this, graphic, graphic.color);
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
    const size_t dot = field.rfind('.');
    const TypeInfo* const info = dot == std::string::npos ? nullptr : Types::FindForContent(field.substr(0, dot));
    if (!info)
        throw std::invalid_argument(fmt::format("\"{}\" doesn't begin with a class", field));

    Component& owner = Needed(object, info->id);
    float* number = nullptr;
    owner.Class().ForEachStored(dynamic_cast<void*>(&owner), [&](const TypeInfo::Member& member, void* part) {
        if (member.name == field.substr(dot + 1) && member.type->kind == ValueKind::Float)
            number = static_cast<float*>(member.address(part));
    });
    if (!number)
        throw std::invalid_argument(fmt::format("\"{}\" is no stored float", field));
    return std::make_unique<BoundField>(value, owner, *number);
}

void FieldTrack::Describe(TypeDescription<FieldTrack>& type)
{
    type.Is<Track>().Stored<&FieldTrack::field>("field").Stored<&FieldTrack::value>("value");
}

} // namespace Engine
