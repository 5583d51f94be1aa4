/*
 * Plays named timelines on one object and mixes those that overlap during a fade. Play and both
 * cross-fades look the state up and hand it to Begin, which freezes the present mixture into
 * shares and puts the new state last in `playing`. Advance then moves the fade and every playing
 * state on, and runs each with its weight. FindState and Advance first call BindStates, so an
 * asset that was exchanged in the meantime is bound before it is used.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/internal/BoundTimeline.h"
#include "engine/math/Numbers.h"
#include "engine/resources/internal/ContentFaults.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <fmt/format.h>

namespace Engine {

namespace {

/// A state with less is not seen. Without this, fades that keep breaking off would pile states up.
constexpr float SmallestShare = 0.001f;

} // namespace

void AnimatorStates::Describe(TypeDescription<AnimatorStates>& type)
{
    type.Is<DataAsset>().Stored<&AnimatorStates::states>("states");
}

void Animator::BindStates()
{
    if (boundStates == states)
        return;
    // What plays belongs to the old asset, so it is brought to rest before its bindings are let
    // go.
    DropStates(0);
    bound.Clear();
    boundStates = states;
    if (!states)
        return;
    for (const auto& [name, timeline] : states->states) {
        // A name without a timeline isn't bound, so asking for it is reported like an unknown
        // state.
        if (timeline)
            bound.Set(name, Bind(timeline));
    }
}

Ref<BoundTimeline> Animator::FindState(const std::string& name)
{
    BindStates();
    if (const Ref<BoundTimeline>* const found = bound.Find(name))
        return *found;
    ContentFaults::Report(GetSceneObject().Path(), fmt::format("the animator has no state \"{}\"", name));
    return nullptr;
}

void Animator::Play(const std::string& state, float offset)
{
    CrossFadeInSeconds(state, 0.0f, offset);
}

void Animator::CrossFade(const std::string& state, float length, float offset)
{
    // The fade is measured by the state that comes in: a length of 0.25 into a state of 2 seconds
    // takes 0.5 seconds.
    if (const Ref<BoundTimeline> found = FindState(state))
        Begin(found, length * found->Duration(), offset);
}

void Animator::CrossFadeInSeconds(const std::string& state, float seconds, float offset)
{
    if (const Ref<BoundTimeline> found = FindState(state))
        Begin(found, seconds, offset);
}

void Animator::Begin(const Ref<BoundTimeline>& state, float seconds, float offset)
{
    // The mixture of this moment fades out as a whole.
    const float fadedIn = FadedIn();
    // Keeps the sum of the shares at 1. If B is a quarter faded in over A when C begins, A gets 1
    // * (1 - 0.25) = 0.75 and B gets 0.25.
    for (Playing& one : playing)
        one.share = &one == &playing.back() ? fadedIn : one.share * (1.0f - fadedIn);
    // DropStates takes from the front, so the smallest shares have to stand there.
    std::ranges::stable_sort(playing, {}, &Playing::share);
    DropStates(std::ranges::count_if(playing, [](const Playing& one) { return one.share >= SmallestShare; }));

    // With nothing to fade from, the state has its full weight at once.
    fadeSeconds = playing.empty() ? 0.0f : seconds;
    fadeTime = 0.0f;
    playing.push_back({state, Clamp01(offset) * state->Duration()});
}

float Animator::FadedIn() const
{
    // A fade of 0 seconds fails the comparison and gives 1, so there is no division by 0.
    return fadeTime < fadeSeconds ? fadeTime / fadeSeconds : 1.0f;
}

void Animator::DropStates(size_t kept)
{
    while (playing.size() > kept) {
        // This copy of the Ref is still needed once the element that held it has been erased.
        const Ref<BoundTimeline> tracks = playing.front().tracks;
        playing.erase(playing.begin());
        tracks->Rest();
        tracks->Stop();
    }
}

void Animator::Disabled()
{
    Animated::Disabled();
    DropStates(0);
}

void Animator::Advance(float seconds)
{
    BindStates();
    // Holds at the first Advance and again after Disabled, which empties `playing`: the figure
    // starts over with its first state.
    if (playing.empty() && !bound.IsEmpty())
        Begin(bound.begin()->second, 0.0f, 0.0f);

    // A negative speed counts as 0: time stands still rather than running back.
    seconds *= std::max(speed, 0.0f);
    fadeTime += seconds;
    const float fadedIn = FadedIn();
    if (fadedIn == 1.0f)
        DropStates(1);

    const std::vector<Playing> before = playing; // A marker may begin another state.
    for (Playing& one : playing) {
        one.time = one.tracks->TimeAfter(one.time, seconds);
        one.tracks->Rest();
    }
    // `before` still has the times from before this step, which Run gets together with the seconds
    // to pass. With 0.4 faded in and older shares of 0.75 and 0.25, the weights are 0.4, 0.45 and
    // 0.15.
    for (const Playing& one : before) {
        const bool isNewest = &one == &before.back();
        one.tracks->Run(one.time, seconds, isNewest ? fadedIn : one.share * (1.0f - fadedIn), isNewest);
    }
}

std::vector<std::string> Animator::Faults() const
{
    std::vector<std::string> faults;
    if (!states)
        return faults;
    for (const auto& [name, timeline] : states->states) {
        for (const std::string& fault : FaultsOf(timeline))
            faults.push_back(fmt::format("state \"{}\", {}", name, fault));
    }
    return faults;
}

void Animator::Describe(TypeDescription<Animator>& type)
{
    type.Is<Animated>().Stored<&Animator::states>("states").Stored<&Animator::speed>("speed");
}

} // namespace Engine
