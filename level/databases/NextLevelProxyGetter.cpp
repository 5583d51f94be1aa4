/*
 * Picks the level for the next session and wraps it in a `QuarlowLevelProxy`. A forced level wins;
 * otherwise the end-of-content loop or the player's progression supplies the index. The choice is
 * made afresh on each `Get`, which loads the level, since the proxy does so when constructed.
 */
#include "level/databases/NextLevelProxyGetter.h"

#include "engine/types/TypeDescription.h"
#include "level/databases/ILevelAssetDatabase.h"
#include "level/databases/QuarlowLevelProxy.h"
#include "level/progression/LevelProgression.h"
#include "level/session/LevelPlayingContext.h"
#include "meta/levelflow/EndOfContentLoop.h"

#include <algorithm>

namespace Client::Quarlow {

using KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter;
using KorvaneModules::Quarlow::ILevelProgressionGetter;

NextLevelProxyGetter::NextLevelProxyGetter(Ref<ILevelProgressionGetter> levelProgressionGetter,
    Ref<EOC::EndOfContentLoop> endOfContentLoop, ILevelAssetDatabaseGetter& levelAssetDatabaseGetter)
    : database(levelAssetDatabaseGetter.Get("main"))
    , levelProgressionGetter(std::move(levelProgressionGetter))
    , endOfContentLoop(std::move(endOfContentLoop))
{
}

Ref<QuarlowLevelProxy> NextLevelProxyGetter::Get()
{
    if (forced)
        return MakeRef<QuarlowLevelProxy>(forced->index, forced->flowContext, *database);
    // Asked once, so that the source of the index and the proxy's looping flag agree.
    const bool isLooping = endOfContentLoop->IsEndOfContent();
    const int index =
        isLooping ? endOfContentLoop->GetNextLevelIndex() : levelProgressionGetter->Get()->MainLevelIndex();
    return MakeRef<QuarlowLevelProxy>(index, LevelFlowContext::NORMAL, *database, isLooping);
}

void NextLevelProxyGetter::ForceNextLevel(int index, std::string_view flowContext)
{
    // With 50 levels, 80 becomes 49 and -5 becomes 0. `max` is outermost so that an empty
    // database, where `min` gives at most -1, still yields 0. The context is copied, because the
    // view may not outlive the call.
    forced = {std::max(0, std::min(index, database->NumAvailable() - 1)), std::string(flowContext)};
}

Ref<KorvaneModules::LevelAbstractions::ILevelProxy> NextLevelProxyGetter::GetCurrentLevelProxy()
{
    return Get();
}

NextLevelProxySystem::NextLevelProxySystem(const Ref<ILevelProgressionGetter>& levelProgressionGetter,
    const Ref<EOC::EndOfContentLoop>& endOfContentLoop, const Ref<ILevelAssetDatabaseGetter>& levelAssetDatabaseGetter)
{
    // One object serves both interfaces, so a level forced through the first also shows up in the
    // second.
    const auto getter =
        MakeRef<NextLevelProxyGetter>(levelProgressionGetter, endOfContentLoop, *levelAssetDatabaseGetter);
    nextLevelProxyGetter = getter;
    currentLevelPlayingContextRetriver = getter;
}

void NextLevelProxySystem::Describe(TypeDescription<NextLevelProxySystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<ILevelProgressionGetter, EOC::EndOfContentLoop, ILevelAssetDatabaseGetter>(
            "levelProgressionGetter", "endOfContentLoop", "levelAssetDatabaseGetter")
        .Gives<&NextLevelProxySystem::nextLevelProxyGetter>("nextLevelProxyGetter")
        .Gives<&NextLevelProxySystem::currentLevelPlayingContextRetriver>("currentLevelPlayingContextRetriver");
}

} // namespace Client::Quarlow
