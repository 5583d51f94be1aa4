/*
 * Lets a tutorial run while the win streak says that it is available, and registers this condition
 * under the id by which tutorials name it.
 */
#include "presentation/tutorials/content/internal/WinStreakViewTutorialCondition.h"

#include "engine/types/TypeDescription.h"
#include "meta/features/winstreak/IWinStreak.h"

namespace Client {

WinStreakViewTutorialCondition::WinStreakViewTutorialCondition(Ref<WinStreak::IWinStreak> winStreak)
    : winStreak(std::move(winStreak))
{
}

bool WinStreakViewTutorialCondition::CanRun() const
{
    // Asked anew at each call, so a change in availability counts at once.
    return winStreak->IsAvailable();
}

void WinStreakViewTutorialCondition::Describe(TypeDescription<WinStreakViewTutorialCondition>& type)
{
    type.Is<ITutorialCondition>().Attribute(ViewTutorials::TutorialConditionIdAttribute("ViewTutorials/WinStreak"));
}

} // namespace Client
