/*
 * Pushes a button in while it is held and lets it swing back afterwards. `PointerDown` goes to the
 * full amount at once; after the release `Update` lets it fade along a cosine. Both use `Show`,
 * which turns the one amount into a scale and a shift and keeps it for the next call.
 */
#include "presentation/elements/PressEffect.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"

#include <algorithm>
#include <cmath>

namespace Client::UI {

namespace {

constexpr float BounceSeconds = 0.3f;

} // namespace

void PressEffect::PointerDown(const Engine::PointerEvent&)
{
    const Handle<Engine::Button> button = GetSceneObject().Find<Engine::Button>();
    isPressed = button && button->isInteractable && button->IsEnabled();
    if (!isPressed)
        return;
    sinceRelease = 0.0f;
    Show(1.0f);
}

void PressEffect::Update()
{
    if (isPressed || amount == 0.0f)
        return;
    sinceRelease += Engine::Clock::FrameTime();
    const float progress = Engine::Clamp01(sinceRelease / BounceSeconds);
    // Runs from 1 to 0 over three quarters of a turn. Halfway it is 0.5 * cos(0.75 pi), about
    // -0.35, which with a `pressedScale` of 0.95 gives a scale of about 1.018.
    Show((1.0f - progress) * std::cos(progress * 1.5f * Engine::Pi));
}

void PressEffect::Disabled()
{
    isPressed = false;
    // Jumps to rest, since the bounce gets no further updates to finish in.
    Show(0.0f);
}

void PressEffect::Show(float value)
{
    if (value == amount)
        return;
    if (body)
        body->SetLocalScale(Vector3::One * Engine::LerpFree(1.0f, pressedScale, value));
    // Moves by the change since the last call, so the authored position needn't be stored: with a
    // depth of 12, going from 0 to 1 takes off 12 and going back adds 12. Negative amounts count
    // as 0, so the bounce doesn't lift the face above its place.
    if (face)
        face->anchoredPosition.y -= (std::max(value, 0.0f) - std::max(amount, 0.0f)) * depth;
    amount = value;
}

void PressEffect::Describe(TypeDescription<PressEffect>& type)
{
    type.Is<Component, Engine::IPointerHandler>()
        .Stored<&PressEffect::body>("body")
        .Stored<&PressEffect::pressedScale>("pressedScale")
        .Stored<&PressEffect::face>("face", Engine::Optional)
        .Stored<&PressEffect::depth>("depth");
}

} // namespace Client::UI
