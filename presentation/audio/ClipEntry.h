#pragma once

#include "presentation/audio/AudioNames.h"

#include <string>
#include <vector>

namespace Engine {
class AudioClip;
}

namespace Quobelt::AudioCore {

class IWeakObjectReference {
public:
    virtual ~IWeakObjectReference() = default;
    virtual const std::string& Guid() const = 0;
    virtual void SetGuid(std::string value) = 0;
};

/// Names an asset that may lie in a bundle, without loading it.
template <class T> class WeakObjectReference final : public IWeakObjectReference {
public:
    const std::string& Guid() const override { return guid; }
    void SetGuid(std::string value) override { guid = std::move(value); }

    std::string guid;

    static void Describe(TypeDescription<WeakObjectReference>& type)
    {
        type.template Stored<&WeakObjectReference::guid>("guid");
    }
};

/// One clip of a sound or a piece of music.
struct ClipEntry {
    /// Where it is found when it lies in a bundle.
    WeakObjectReference<Engine::AudioClip> audioClip;
    /// Ships with the game. Others are not played.
    bool isLocal = false;
    float volume = 1.0f;
    /// How often a sound picks this one, against its other clips.
    float randomWeight = 1.0f;
    /// Music begins at any place of it.
    bool playAtRandom = false;
    Ref<Engine::AudioClip> localAudioClip;

    const std::string& AudioClipGuid() const { return audioClip.guid; }
    bool IsLocal() const { return isLocal; }
    float Volume() const { return volume; }
    float RandomWeight() const { return randomWeight; }
    bool PlayAtRandom() const { return playAtRandom; }
    const Ref<Engine::AudioClip>& LocalAudioClip() const { return localAudioClip; }

    static void Describe(TypeDescription<ClipEntry>& type);
};

class IClipEntryList {
public:
    virtual ~IClipEntryList() = default;
    /// In authored order.
    virtual const std::vector<ClipEntry>& ClipEntries() const = 0;
};

} // namespace Quobelt::AudioCore
