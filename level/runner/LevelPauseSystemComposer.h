/*
 * Makes one `LevelPause` along with the composer, so that whoever takes the reference shares the
 * same flag.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"
#include "level/runner/ILevelPause.h"

namespace Client {

class LevelPauseSystemComposer final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    Ref<ILevelPause> levelPause = MakeRef<LevelPause>();

    static void Describe(TypeDescription<LevelPauseSystemComposer>& type);
};

} // namespace Client
