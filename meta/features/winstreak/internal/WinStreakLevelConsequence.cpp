/*
 * Shows the player which tier a lost level would cost. The consequence is relevant only while
 * there is a tier to lose; its visual is a fresh copy of a loaded template, set to the icon of the
 * current tier.
 */
#include "meta/features/winstreak/internal/WinStreakLevelConsequence.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "meta/features/winstreak/IWinStreak.h"

#include <algorithm>

namespace Client::WinStreak {

void WinStreakConsequenceUI::ShowTier(int tier)
{
    // Raised to 0 before the cast, since a negative tier would become a huge index. With three
    // icons, tier 5 takes index 2 and tier -1 index 0.
    icon->SetSprite(tieredIcons.at(std::min(static_cast<size_t>(std::max(tier, 0)), tieredIcons.size() - 1)));
}

void WinStreakConsequenceUI::Describe(TypeDescription<WinStreakConsequenceUI>& type)
{
    type.Is<Component>().Stored<&WinStreakConsequenceUI::icon>("icon").Stored<&WinStreakConsequenceUI::tieredIcons>(
        "tieredIcons");
}

WinStreakLevelConsequence::WinStreakLevelConsequence(Ref<IWinStreak> winStreak)
    : winStreak(std::move(winStreak))
{
}

bool WinStreakLevelConsequence::IsRelevant(KorvaneModules::Quarlow::ILevelPlayServices&)
{
    // Tier 0 is what a loss leads to, so nothing is at stake there.
    return winStreak->IsAvailable() && winStreak->CurrentTier() > 0;
}

SceneObject& WinStreakLevelConsequence::GetVisualToShow()
{
    // Copied so that ShowTier() changes this instance and not the loaded template.
    WinStreakConsequenceUI& visual =
        Engine::Scene::Copy(Engine::Resources::Load<WinStreakConsequenceUI>("WinStreak/ConsequenceWinStreak"));
    visual.ShowTier(winStreak->CurrentTier());
    return visual.GetSceneObject();
}

} // namespace Client::WinStreak
