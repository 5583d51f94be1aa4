/*
 * Registers the main flow's types with a type module in one function, from composers and views to
 * settings and small components. Types that live in the enclosing Client namespace are listed
 * unqualified, as name lookup finds them from here.
 */
#include "meta/MetaTypes.h"

#include "engine/types/TypeModule.h"
#include "meta/mainflow/FirstTimePlayingSystem.h"
#include "meta/mainflow/LevelConsequences.h"
#include "meta/mainflow/LevelPauseViewOpener.h"
#include "meta/mainflow/MainFlowSystemComposer.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/RandomScale.h"
#include "meta/mainflow/RewardAnimationParts.h"
#include "meta/mainflow/RewardAnimator.h"
#include "meta/mainflow/TimelineAnimationLerper.h"
#include "meta/mainflow/TweenTarget.h"
#include "meta/mainflow/VisualReminders.h"
#include "meta/mainflow/internal/ToyIsland.h"

namespace Client::MainFlow {

void RegisterMainFlowTypes(Engine::TypeModule& module)
{
    module.Add<VisualReminders, VisualRemindersSystemComposer>();
    module.Add<MainFlowSystemComposer, MainView, ToyIsland>();
    // The enum can't have a static member, so its Describe is a free function; the other three
    // bring theirs as static members.
    module.Add<RewardAnimationPositionId, RewardAnimationPosition, RewardRectangle, RewardAnimationSettings>();
    module.Add<RewardAnimationImagePlus, TweenTarget, RewardAnimator, TimelineAnimationLerper>();
    module.Add<LevelConsequencesSystemComposer, LevelPauseViewOpener, RandomScale>();
    module.Add<FirstTimePlaying::FirstTimePlayingSystem>();
}

} // namespace Client::MainFlow
