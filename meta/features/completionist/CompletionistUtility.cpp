/*
 * Reads the completion of a level from the world its runner has built.
 */
#include "meta/features/completionist/CompletionistUtility.h"

#include "level/collection/CompletionistWorldSystem.h"
#include "level/runner/CoreLevelRunner.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"

namespace Client {

int CompletionistUtility::CalculateCompletionPercentage(const Quarlow::CoreLevelRunner& levelRunner)
{
    using ::Code::Client::Quarlow::Systems::Collection::CompletionistWorldSystem;
    // Null in a world without this system. The caller gets 0 then, and can't tell it from a level
    // at 0 percent.
    const auto* const completion = levelRunner.LevelPlayServices()->World().GetSystem<CompletionistWorldSystem>();
    return completion ? completion->CompletionPercentage() : 0;
}

} // namespace Client
