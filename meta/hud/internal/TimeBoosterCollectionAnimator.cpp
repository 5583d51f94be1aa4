/*
 * Holds won time back from the clock until a label has flown into it. A started booster that gives
 * time puts up a pooled label, takes the clock from VisualTimer and raises a count; Update then
 * shows the true time less a fixed amount per label. Each flight lowers the count at its end, and
 * at zero VisualTimer takes over again. VisualTimer must be initialized before that, as setting
 * its time reads the level's time.
 */
#include "meta/hud/internal/TimeBoosterCollectionAnimator.h"

#include "assets/objects/IPersistentObjectPool.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Graphic.h"
#include "fibers/FiberHelper.h"
#include "level/boosters/BoosterIds.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/ObjectBoosters.h"
#include "level/world/ILevelTime.h"
#include "meta/hud/internal/HudAnimation.h"
#include "meta/hud/internal/VisualTimer.h"
#include "presentation/audio/GameAudio.h"

#include <chrono>

namespace Client {

namespace {

/// Whatever the booster gives.
constexpr std::chrono::seconds HeldBackPerLabel{10};

bool GivesTime(const Quarlow::IBooster& booster)
{
    return booster.Id() == Quarlow::ObjectTimeIncreaser::BoosterId
        || booster.Id() == Quarlow::PreGameBoosters::TIME_INCREASE;
}

} // namespace

void TimeBoosterCollectionAnimator::Initialize(KorvaneModules::Quarlow::IBoosters& boosters,
    Quarlow::IPersistentObjectPoolsCache& pools, const KorvaneModules::Quarlow::ILevelTime& time,
    int currentWinStreakTier)
{
    pool = Quarlow::GetAnimationPool(pools, "timeCollectionAnimations");
    levelTime = &time;
    winStreakTier = currentWinStreakTier;
    // Comes last, since the handler uses the pool, the time and the tier set above.
    boosterStarted =
        boosters.BoosterStarted().Subscribe([this](const Quarlow::IBooster& booster) { OnBoosterStarted(booster); });
}

void TimeBoosterCollectionAnimator::OnBoosterStarted(const Quarlow::IBooster& booster)
{
    // Without a limit there is no clock for a label to fly into.
    if (!IsAlive() || !GivesTime(booster) || levelTime->HasUnlimitedTime())
        return;
    const Handle<SceneObject> label =
        pool->GetInstance(collectionIcon, collectionIconsParent->GetSceneObject().Layer(), &*collectionIconsParent);
    label->Find<Engine::Graphic>()->SetEnabled(false); // not its object, which the pool would hand out again
    // Taken together with the count: as long as a label is on its way, VisualTimer must not write
    // the true time over the reduced one.
    isInControlOfTimer = true;
    visualTimer->ReleaseControl();
    ++amountOfAnimationsThatHaventReachedTimer;
    animationRunner.Run(Deliver(label));
}

void TimeBoosterCollectionAnimator::Update()
{
    // The routines run only from here, before the count is read, so a landing in this step shows
    // in the same frame.
    animationRunner.Step();
    if (!isInControlOfTimer)
        return;
    if (amountOfAnimationsThatHaventReachedTimer > 0) {
        // With 65 seconds left and two labels in the air the clock reads 00:45. A negative result
        // is shown as 00:00 by SetTime.
        visualTimer->SetTime(
            levelTime->TimeLeftAsTimeSpan() - HeldBackPerLabel * amountOfAnimationsThatHaventReachedTimer);
    } else {
        // Cleared so that control is given back once, not in each later frame.
        isInControlOfTimer = false;
        visualTimer->AcquireControl();
    }
}

Fibers::Routine TimeBoosterCollectionAnimator::Deliver(Handle<SceneObject> label)
{
    // The count drops when the flight ends, so the clock can show the won time while the pulse
    // below still runs.
    co_yield Fly(label);
    Quarlow::GameAudio::PlaySound(collectEndedSound);
    co_yield Quarlow::OverTime(timerAnimationDuration,
        [this](float time) { timerPanel->SetLocalScale(Vector3::One * timerScaleCurve.Evaluate(time)); });
    // The curve need not end at 1, and with a duration of 0 it is not evaluated at all.
    timerPanel->SetLocalScale(Vector3::One);
    // A label that went with its parent cannot be returned to the pool.
    if (label)
        pool->Release(*label);
}

Fibers::Routine TimeBoosterCollectionAnimator::Fly(Handle<SceneObject> label)
{
    // However it ends: the clock holds time back for this count.
    co_yield Fibers::Fiber::OnExit([this] { --amountOfAnimationsThatHaventReachedTimer; });
    co_yield FiberHelper::Wait(initialDelay);
    // Ending early still lowers the count, and Deliver goes on with sound and pulse.
    if (!label)
        co_return;

    label->Find<Engine::Graphic>()->SetEnabled(true);
    // A higher tier makes the flight slower, not later: at the default values tier 2 takes 1.25
    // seconds.
    const float seconds = animationDuration + delayPerWinstreakTier * static_cast<float>(winStreakTier);
    // The label is captured by reference; it lives in this routine's frame, which stays in place
    // while it waits for OverTime.
    co_yield Quarlow::OverTime(seconds, [&](float time) {
        if (!label)
            return;
        // Asked anew: at the start of a level the clock is still sliding in.
        const Vector3 start = collectionIconsParent->ToLocal(GetTransform().Position());
        label->GetTransform().SetLocalPosition(Quarlow::PointOnBow(start, Vector3::Zero, movementCurve.Evaluate(time)));
        label->GetTransform().SetLocalScale(Vector3::One * scaleCurve.Evaluate(time));
    });
}

void TimeBoosterCollectionAnimator::Describe(TypeDescription<TimeBoosterCollectionAnimator>& type)
{
    using Self = TimeBoosterCollectionAnimator;
    // `goalCompletedSound` is the one entry marked optional.
    type.Is<Component>()
        .Stored<&Self::visualTimer>("visualTimer")
        .Stored<&Self::timerPanel>("timerPanel")
        .Stored<&Self::collectionIconsParent>("collectionIconsParent")
        .Stored<&Self::collectionIcon>("collectionIcon")
        .Stored<&Self::movementCurve>("movementCurve")
        .Stored<&Self::scaleCurve>("scaleCurve")
        .Stored<&Self::animationDuration>("animationDuration")
        .Stored<&Self::initialDelay>("initialDelay")
        .Stored<&Self::delayPerWinstreakTier>("delayPerWinstreakTier")
        .Stored<&Self::collectEndedSound>("collectEndedSound")
        .Stored<&Self::goalCompletedSound>("goalCompletedSound", Engine::Optional)
        .Stored<&Self::timerScaleCurve>("timerScaleCurve")
        .Stored<&Self::timerAnimationDuration>("timerAnimationDuration");
}

} // namespace Client
