#pragma once

#include "engine/animation/Track.h"
#include "engine/core/Ref.h"

#include <functional>

namespace Engine {

class AudioClip;

/// Base of what happens once, when time runs forward across the track's start.
class CueTrack : public Track {
public:
    std::unique_ptr<BoundTrack> Bind(SceneObject& object) final;

    static void Describe(TypeDescription<CueTrack>& type);

protected:
    /// What is to happen. Throws as `Bind` does.
    virtual std::function<void()> CueFor(SceneObject& object) const = 0;
    /// A sound is left out when time has jumped far beyond it: skipping to the end makes no noise.
    virtual bool IsSound() const { return false; }
};

/// Plays a clip on the `AudioSource` of its object.
class SoundTrack final : public CueTrack {
public:
    Ref<AudioClip> clip;

    static void Describe(TypeDescription<SoundTrack>& type);

protected:
    std::function<void()> CueFor(SceneObject& object) const override;
    bool IsSound() const override { return true; }
};

/// Calls a registered operation of a component on its object, as a button does.
class MarkerTrack final : public CueTrack {
public:
    std::string operation;
    /// As text; converted to what the operation takes.
    std::string argument;

    static void Describe(TypeDescription<MarkerTrack>& type);

protected:
    std::function<void()> CueFor(SceneObject& object) const override;
};

} // namespace Engine
