/*
 * Fades a black graphic in when the component is enabled, and out or in again as `SetLeaving`
 * changes. A single fiber runs the fades, and each starts from the alpha the graphic has at that
 * moment, so a change of direction midway doesn't jump.
 */
#include "presentation/elements/ViewBackgroundColor.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Graphic.h"

#include <utility>

namespace TimelineAdditions::ViewAnimation {

void ViewBackGroundColorSettings::Describe(Engine::TypeDescription<ViewBackGroundColorSettings>& type)
{
    type.Is<DataAsset>()
        .Stored<&ViewBackGroundColorSettings::alphaTarget>("alphaTarget")
        .Stored<&ViewBackGroundColorSettings::fadeDuration>("fadeDuration")
        .Stored<&ViewBackGroundColorSettings::fadeCurve>("fadeCurve")
        .Stored<&ViewBackGroundColorSettings::clearDuration>("clearDuration");
}

void ViewBackgroundColor::Enabled()
{
    isLeaving = false;
    EnsureZeroAlpha();
    if (settings)
        FadeTo(settings->alphaTarget, settings->fadeDuration);
}

void ViewBackgroundColor::SetLeaving(bool value)
{
    // Repeating the same value doesn't restart a fade. The state is noted even without settings.
    if (std::exchange(isLeaving, value) == value || !settings)
        return;
    if (isLeaving)
        FadeTo(0.0f, settings->clearDuration);
    else
        FadeTo(settings->alphaTarget, settings->fadeDuration);
}

void ViewBackgroundColor::FadeTo(float alpha, float seconds)
{
    fiber.Start(Fade(background ? background->GetColor().a : 0.0f, alpha, seconds));
    // The first step is taken at once; with a duration of 0 the final alpha is set within this
    // call.
    fiber.Step();
}

Fibers::Routine ViewBackgroundColor::Fade(float from, float to, float seconds)
{
    for (float elapsed = 0.0f; elapsed < seconds;) {
        elapsed += Engine::Clock::FrameTime();
        // From 0 to 0.6, a curve value of 0.5 gives alpha 0.3. `settings` is set here, since both
        // callers check it before fading.
        SetAlpha(from + (to - from) * settings->fadeCurve.Evaluate(Engine::Clamp01(elapsed / seconds)));
        co_yield Fibers::NextFrame;
    }
    // Lands exactly on the target, even if the curve doesn't end at 1.
    SetAlpha(to);
}

void ViewBackgroundColor::SetAlpha(float alpha) const
{
    if (background)
        background->SetColor(Engine::Color::Black.WithAlpha(alpha));
}

void ViewBackgroundColor::Describe(Engine::TypeDescription<ViewBackgroundColor>& type)
{
    type.Is<Component>()
        .Stored<&ViewBackgroundColor::background>("background")
        .Stored<&ViewBackgroundColor::settings>("settings")
        .Operation<&ViewBackgroundColor::EnsureZeroAlpha>("EnsureZeroAlpha");
}

} // namespace TimelineAdditions::ViewAnimation
