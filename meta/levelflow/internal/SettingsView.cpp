/*
 * Keeps a routine waiting until the settings are closed.
 */
#include "meta/levelflow/internal/SettingsView.h"

#include "engine/types/TypeDescription.h"

namespace Client::ViewControllers {

Fibers::Routine SettingsView::ShowUntilResolved()
{
    closed = false;
    // Testing the handle first ends the wait when the view goes away without a tap.
    for (const Handle self(*this); self && !closed;)
        co_yield Fibers::NextFrame;
}

void SettingsView::Describe(TypeDescription<SettingsView>& type)
{
    type.Is<CanvasView, ISettingsView>().Operation<&SettingsView::OnCloseClicked>("OnCloseClicked");
}

} // namespace Client::ViewControllers
