/*
 * Picks the kind of goals for a level from its stored data and the flow it is played in. The bonus
 * type is asked for first, then the flow, and what matches neither gets `LevelGoals`.
 */
#include "level/goals/LevelGoalsFactory.h"

#include "engine/text/Text.h"
#include "level/databases/QuarlowLevel.h"
#include "level/goals/LevelGoals.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelMetaData.h"
#include "level/session/LevelPlayingContext.h"

namespace Client::Quarlow {

Ref<ILevelGoals> LevelGoalsFactory::Create(const Ref<KorvaneModules::Quarlow::QuarlowLevel>& level,
    std::string_view flowContext, KorvaneModules::Quarlow::IWorld& world)
{
    using namespace KorvaneModules::Quarlow;

    const Ref<const KorvaneModules::LevelAssetFramework::LevelData> data = level->GetLevelData();
    const Ref<GoalsData> goals = data->GetData<GoalsData>();
    if (data->GetData<KorvaneModules::Quarlow::LevelMetaData>()->Type == LevelType::Bonus)
        return MakeRef<BonusLevelGoals>(*goals, world);
    // This branch alone doesn't touch `goals`. The other two dereference it, so their levels must
    // have a `GoalsData`.
    if (Engine::Text::AreEqualIgnoringCase(flowContext, LevelFlowContext::COMPLETIONIST))
        return MakeRef<CompletionistLevelGoals>(world);
    return MakeRef<LevelGoals>(*goals, world);
}

} // namespace Client::Quarlow
