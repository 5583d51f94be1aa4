/*
 * A level attempt's clock, held as the seconds left, the seconds it began with and a flag for
 * unlimited time. Pausing is kept apart from these as a set of requesters, and the clock passes
 * time only in `Step`, while that set is empty.
 */
#pragma once

#include "level/world/ILevelTime.h"

#include <unordered_set>

namespace KorvaneModules::Quarlow {

class LevelTime final : public ILevelTime {
public:
    LevelTime(bool hasUnlimitedTime, float timeLeftInSeconds);

    Event<float>& TimeWasAdded() override { return timeWasAdded; }
    Event<float>& TimeWasRemoved() override { return timeWasRemoved; }
    Event<>& TimeWasPaused() override { return timeWasPaused; }
    Event<>& TimeWasResumed() override { return timeWasResumed; }
    Event<>& TimeWasCleared() override { return timeWasCleared; }

    bool HasUnlimitedTime() const override { return hasUnlimitedTime; }
    // Exactly zero is already out of time. With unlimited time this stays false, even after
    // `Clear`.
    bool IsOutOfTime() const override { return !hasUnlimitedTime && timeLeftInSeconds <= 0.0f; }
    bool IsPaused() const override { return !pauseRequesters.empty(); }
    float TotalTimeInSeconds() const override { return totalTimeInSeconds; }
    float TimeLeftInSeconds() const override { return timeLeftInSeconds; }
    std::chrono::milliseconds TimeLeftAsTimeSpan() const override;

    // Neither of these two raises an event.
    void SetHasUnlimitedTime(bool value) { hasUnlimitedTime = value; }
    void SetTimeLeftInSeconds(float value) { timeLeftInSeconds = value; }

    void RequestPause(const void* requester) override;
    void RequestResume(const void* requester) override;
    void Add(float seconds) override;
    void Remove(float seconds) override;
    void Clear() override;
    void Step(float deltaTime) override;

private:
    bool hasUnlimitedTime;
    // Set by the constructor alone, so after 30 seconds are added to a fresh 60, 90 are left of a
    // total of 60.
    float totalTimeInSeconds;
    float timeLeftInSeconds;
    // Addresses are only compared, never followed. A requester has to resume before it goes away,
    // or the clock stays paused.
    std::unordered_set<const void*> pauseRequesters;
    Event<float> timeWasAdded;
    Event<float> timeWasRemoved;
    Event<> timeWasPaused;
    Event<> timeWasResumed;
    Event<> timeWasCleared;
};

} // namespace KorvaneModules::Quarlow
