#pragma once

#include "engine/resources/DataAsset.h"
#include "presentation/audio/ClipEntry.h"

#include <cstdint>
#include <vector>

namespace Quobelt::AudioCore {

class ISoundAsset {
public:
    virtual ~ISoundAsset() = default;
    virtual bool IgnoreAtMaxPoolSize() const = 0;
    virtual int32_t MaxPool() const = 0;
};

/// Base of everything authored that can be heard. Identity is the key to its players and sources.
class SoundAsset : public Engine::DataAsset, public ISoundAsset, public IClipEntryList {
public:
    std::vector<ClipEntry> audioData;
    /// So many copies sound at once.
    int32_t maxPool = 2;
    /// What a further start does while all copies sound: true: nothing is heard of it; false: it cuts off the copy that
    /// is furthest.
    bool ignoreAtMaxPoolSize = false;

    bool IgnoreAtMaxPoolSize() const override { return ignoreAtMaxPoolSize; }
    int32_t MaxPool() const override { return maxPool; }
    const std::vector<ClipEntry>& ClipEntries() const override { return audioData; }
    const std::vector<ClipEntry>& AudioData() const { return audioData; }

    static void Describe(TypeDescription<SoundAsset>& type);

protected:
    SoundAsset() = default;
};

} // namespace Quobelt::AudioCore
