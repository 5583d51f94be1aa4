#pragma once

#include "level/session/ILevelSessionRunner.h"

namespace Client {

/// The context in which a session plays its level.
class LevelContextExtractor final : public KorvaneModules::LevelSessionRunner::ILevelContextExtractor {
public:
    KorvaneModules::LevelAbstractions::LevelPlayingContext ExtractContext(
        const Ref<KorvaneModules::LevelAbstractions::ILevelProxy>& levelProxy) override;
};

} // namespace Client
