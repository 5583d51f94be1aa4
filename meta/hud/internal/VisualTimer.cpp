#include "meta/hud/internal/VisualTimer.h"

#include "engine/animation/TimelinePlayer.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "fibers/FiberHelper.h"
#include "level/world/ILevelTime.h"
#include "presentation/audio/GameAudio.h"

#include <algorithm>
#include <fmt/format.h>

namespace Client::Quarlow {

namespace {

constexpr int WarningSeconds = 10;
constexpr float AddedTimeStays = 1.2f; // seconds

} // namespace

void VisualTimer::Initialize(KorvaneModules::Quarlow::ILevelTime& time)
{
    if (time.HasUnlimitedTime()) {
        GetSceneObject().SetActive(false);
        return;
    }
    levelTime = &time;
    Show(WholeSecondsLeft());
    timeWasAdded = time.TimeWasAdded().Subscribe([this](float seconds) {
        if (seconds > 0.0f)
            addedTimeFiber.Start(ShowAddedTime(seconds));
    });
}

void VisualTimer::SetFrozen(bool value)
{
    isFrozen = value;
    clock->SetActive(!isFrozen);
    frozenClock->SetActive(isFrozen);
    Show(secondsShown);
}

void VisualTimer::LateUpdate()
{
    if (!levelTime)
        return;
    const int seconds = WholeSecondsLeft();
    if (seconds == secondsShown)
        return;
    if (seconds < secondsShown && seconds < WarningSeconds) {
        GameAudio::PlaySound(warningSound);
        pulse->PlayFromStart();
    }
    Show(seconds);
}

int VisualTimer::WholeSecondsLeft() const
{
    return std::max(0, Engine::CutToInt(levelTime->TimeLeftInSeconds()));
}

void VisualTimer::Show(int seconds)
{
    secondsShown = seconds;
    timerText->SetText(fmt::format("{:02}:{:02}", seconds / 60, seconds % 60));
    if (isFrozen)
        panel->SetColor(frozenColor);
    else
        panel->SetColor(seconds < WarningSeconds ? warningColor : normalColor);
}

Fibers::Routine VisualTimer::ShowAddedTime(float seconds)
{
    pulse->PlayFromStart();
    addedTimeText->SetText(fmt::format("+{:.0f}", seconds));
    addedTimeText->GetSceneObject().SetActive(true);
    co_yield FiberHelper::Wait(AddedTimeStays);
    if (addedTimeText)
        addedTimeText->GetSceneObject().SetActive(false);
}

void VisualTimer::Describe(TypeDescription<VisualTimer>& type)
{
    type.Is<Component>()
        .Stored<&VisualTimer::timerText>("timerText")
        .Stored<&VisualTimer::panel>("panel")
        .Stored<&VisualTimer::clock>("clock")
        .Stored<&VisualTimer::frozenClock>("frozenClock")
        .Stored<&VisualTimer::addedTimeText>("addedTimeText")
        .Stored<&VisualTimer::pulse>("pulse")
        .Stored<&VisualTimer::normalColor>("normalColor")
        .Stored<&VisualTimer::warningColor>("warningColor")
        .Stored<&VisualTimer::frozenColor>("frozenColor")
        .Stored<&VisualTimer::warningSound>("warningSound");
}

} // namespace Client::Quarlow
