/*
 * A settings view whose close button sets a flag that `ShowUntilResolved` polls.
 */
#pragma once

#include "meta/levelflow/SettingsViewController.h"
#include "presentation/screens/CanvasView.h"

namespace Client::ViewControllers {

class SettingsView final : public KorvaneModules::CanvasViewPresentation::CanvasView, public ISettingsView {
public:
    Fibers::Routine ShowUntilResolved() override;
    // Closes nothing itself: the waiting routine sees the flag when it next resumes.
    void OnCloseClicked() { closed = true; }

    static void Describe(TypeDescription<SettingsView>& type);

private:
    bool closed = false;
};

} // namespace Client::ViewControllers
