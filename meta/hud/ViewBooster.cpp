/*
 * Hands a booster's progress bar to DrainBar and returns the resulting routine to the caller,
 * which decides when it runs; the view itself keeps no timer.
 */
#include "meta/hud/ViewBooster.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "meta/hud/internal/HudAnimation.h"

namespace Client::Quarlow::Boosters {

Fibers::Routine ViewBooster::RunAnimatingProgressBar(float duration)
{
    return DrainBar(progressBar, duration);
}

void ViewBooster::Describe(TypeDescription<ViewBooster>& type)
{
    type.Is<Component>().Stored<&ViewBooster::id>("id").Stored<&ViewBooster::progressBar>("progressBar");
}

} // namespace Client::Quarlow::Boosters
