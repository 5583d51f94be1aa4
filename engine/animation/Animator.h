#pragma once

#include "engine/animation/Animated.h"
#include "engine/resources/DataAsset.h"

#include <vector>

namespace Engine {

/// What a figure can do, each a timeline under a name. It begins with the first.
class AnimatorStates final : public DataAsset {
public:
    OrderedMap<std::string, Ref<Timeline>> states;

    static void Describe(TypeDescription<AnimatorStates>& type);
};

/// Keeps a figure in one of its states, and blends from one to the next. A state that doesn't loop holds its last
/// pose. An unknown state costs one log line and changes nothing. When it is disabled it forgets its state.
class Animator final : public Animated {
public:
    Ref<AnimatorStates> states;
    /// Factor on the time of states and fades, from 0.
    float speed = 1.0f;

    /// At once. `offset`: where the state begins, as a part of its length.
    void Play(const std::string& state, float offset = 0.0f);
    /// `length` is a part of the new state's length too.
    void CrossFade(const std::string& state, float length, float offset = 0.0f);
    void CrossFadeInSeconds(const std::string& state, float seconds, float offset = 0.0f);

    void Created() override { BindStates(); }
    void Disabled() override;
    void Advance(float seconds) override;
    std::vector<std::string> Faults() const override;

    static void Describe(TypeDescription<Animator>& type);

private:
    /// A state that has a share in the pose.
    struct Playing {
        Ref<BoundTimeline> tracks;
        float time = 0.0f;
        /// Its share in what the newest state leaves of the pose.
        float share = 1.0f;
    };

    void BindStates();
    /// None, and logged, for an unknown one.
    Ref<BoundTimeline> FindState(const std::string& name);
    void Begin(const Ref<BoundTimeline>& state, float seconds, float offset);
    /// How much of the pose is the newest state's.
    float FadedIn() const;
    /// All but the last `kept` go to rest and are forgotten.
    void DropStates(size_t kept);

    Ref<AnimatorStates> boundStates;
    OrderedMap<std::string, Ref<BoundTimeline>> bound;
    std::vector<Playing> playing; // the newest last
    float fadeSeconds = 0.0f;
    float fadeTime = 0.0f;
};

} // namespace Engine
