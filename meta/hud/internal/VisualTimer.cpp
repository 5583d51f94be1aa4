/*
 * Shows the level's time as digits and as a sliding bar, and ticks through the last seconds.
 * Initialize must come first, because every route to the display reads the level's time. In
 * control, LateUpdate feeds the time left into SetTime; otherwise another object calls SetTime
 * with a time of its own. Both forms of SetTime end in the one that takes minutes and seconds,
 * which moves the bar and then updates the digits if they differ.
 */
#include "meta/hud/internal/VisualTimer.h"

#include "engine/animation/TimelinePlayer.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "level/world/ILevelTime.h"
#include "presentation/audio/GameAudio.h"

#include <algorithm>
#include <fmt/format.h>

namespace Client {

namespace {

constexpr int SecondsPerMinute = 60;
// The comparison is strict, so the warning begins at 00:09.
constexpr int WarningSeconds = 10;

} // namespace

void VisualTimer::Initialize(const KorvaneModules::Quarlow::ILevelTime& time)
{
    levelTime = &time;
    // Measured once, before ShowBar moves the edges; with extra time the bar grows wider, so a
    // later reading could be wrong.
    timerBarWidth = timerBar->Size().x;
    AcquireControl();
    GetSceneObject().SetActive(!time.HasUnlimitedTime());
}

void VisualTimer::LateUpdate()
{
    if (isInControl)
        SetTime(levelTime->TimeLeftAsTimeSpan());
}

void VisualTimer::SetTime(std::chrono::milliseconds timeLeft)
{
    // Rounds down: 9999 ms reads as 9 seconds, and -500 ms becomes -1 and then 0.
    const int seconds = std::max(0, static_cast<int>(std::chrono::floor<std::chrono::seconds>(timeLeft).count()));
    SetTime(seconds / SecondsPerMinute, seconds % SecondsPerMinute);
}

void VisualTimer::SetTime(int minutes, int seconds)
{
    // Stands before the early return, so that the bar slides in each call while the digits change
    // once a second.
    ShowBar();
    const int inAll = minutes * SecondsPerMinute + seconds;
    if (inAll == secondsShown)
        return;
    timerText->SetText(fmt::format("{:02}:{:02}", minutes, seconds));
    warningOverlay->SetActive(inAll < WarningSeconds);
    // Ticks only when the number falls. An empty `secondsShown` compares as less than any number,
    // so the first time shown is silent, and so is a rise from 5 to 8.
    if (inAll < WarningSeconds && secondsShown > inAll) {
        Quarlow::GameAudio::PlaySound(warningSound);
        warningPulse->PlayFromStart();
    }
    secondsShown = inAll;
}

void VisualTimer::ShowBar()
{
    const float total = levelTime->TotalTimeInSeconds();
    const float partLeft = total > 0.0f ? levelTime->TimeLeftInSeconds() / total : 1.0f;
    const float gone = timerBarWidth * (1.0f - partLeft); // below 0 with more time than the level began with
    // At a width of 200 with a quarter left, both edges move 150 to the left. With 1.2 of the time
    // left, the left edge stays and the right one moves out by 40.
    timerBar->SetOffsets({-std::max(gone, 0.0f), timerBar->OffsetMin().y}, {-gone, timerBar->OffsetMax().y});
    timerBarImage->SetSprite(BarSpriteFor(partLeft));
}

const Ref<Engine::Sprite>& VisualTimer::BarSpriteFor(float partLeft) const
{
    if (isFrozen)
        return frozenTimerSprite;
    // With limits of 0.5, 0.2 and 0, a part of exactly 0.2 takes the third sprite. The list needs
    // at least one entry, or `at(0)` throws.
    for (const BarSprite& entry : timerBarSprites) {
        if (entry.minPercentageLeft < partLeft)
            return entry.sprite;
    }
    return timerBarSprites.at(0).sprite;
}

void VisualTimer::SetFrozen(bool value)
{
    // Changes only the look, not the time. The bar's own sprite follows at the next ShowBar.
    isFrozen = value;
    frozenOverlay->SetActive(isFrozen);
    frozenClock->SetActive(isFrozen);
}

void VisualTimer::BarSprite::Describe(TypeDescription<BarSprite>& type)
{
    type.Stored<&BarSprite::sprite>("sprite").Stored<&BarSprite::minPercentageLeft>("minPercentageLeft");
}

void VisualTimer::Describe(TypeDescription<VisualTimer>& type)
{
    type.Is<Component>()
        .Stored<&VisualTimer::timerText>("timerText")
        .Stored<&VisualTimer::frozenOverlay>("frozenOverlay")
        .Stored<&VisualTimer::timerBar>("timerBar")
        .Stored<&VisualTimer::timerBarImage>("timerBarImage")
        .Stored<&VisualTimer::frozenTimerSprite>("frozenTimerSprite")
        .Stored<&VisualTimer::frozenClock>("frozenClock")
        .Stored<&VisualTimer::timerBarSprites>("timerBarSprites")
        .Stored<&VisualTimer::warningOverlay>("warningOverlay")
        .Stored<&VisualTimer::warningPulse>("warningPulse")
        .Stored<&VisualTimer::warningSound>("warningSound");
}

} // namespace Client
