/*
 * Declares a tutorial condition that holds no state but the win streak service it asks. It does
 * nothing when its tutorial is about to run.
 */
#pragma once

#include "presentation/tutorials/content/internal/ViewTutorialNames.h"
#include "presentation/tutorials/views/ITutorialCondition.h"

namespace Client {

namespace WinStreak {
// A declaration is enough here; the source file includes the full interface for the call.
class IWinStreak;
}

/// Holds while the win streak is switched on and unlocked.
class WinStreakViewTutorialCondition final : public ViewTutorials::ITutorialCondition {
public:
    explicit WinStreakViewTutorialCondition(Ref<WinStreak::IWinStreak> winStreak);

    bool CanRun() const override;
    void TutorialIsAboutToRun() override { }

    static void Describe(TypeDescription<WinStreakViewTutorialCondition>& type);

private:
    const Ref<WinStreak::IWinStreak> winStreak;
};

} // namespace Client
