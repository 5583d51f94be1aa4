#pragma once

#include "presentation/audio/SoundAsset.h"

namespace Quobelt::AudioCore {

class IMusicAsset {
public:
    virtual ~IMusicAsset() = default;
    virtual const std::string& Name() const = 0;
};

/// A piece of music: each start plays the next of its clips, over and over.
class MusicAsset final : public SoundAsset, public IMusicAsset {
public:
    const std::string& Name() const override { return DataAsset::Name(); }

    static void Describe(TypeDescription<MusicAsset>& type);
};

} // namespace Quobelt::AudioCore
