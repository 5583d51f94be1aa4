#pragma once

#include "foundation/EngineNames.h"

#include <chrono>

namespace KorvaneModules::Quarlow {

/// The countdown of a level attempt. Stands still while anybody holds a pause.
class ILevelTime {
public:
    virtual ~ILevelTime() = default;

    /// With the seconds added or removed.
    virtual Event<float>& TimeWasAdded() = 0;
    virtual Event<float>& TimeWasRemoved() = 0;
    virtual Event<>& TimeWasPaused() = 0;
    virtual Event<>& TimeWasResumed() = 0;
    virtual Event<>& TimeWasCleared() = 0;

    virtual bool HasUnlimitedTime() const = 0;
    virtual bool IsOutOfTime() const = 0;
    virtual bool IsPaused() const = 0;
    /// What the level began with.
    virtual float TotalTimeInSeconds() const = 0;
    /// May be negative.
    virtual float TimeLeftInSeconds() const = 0;
    virtual std::chrono::milliseconds TimeLeftAsTimeSpan() const = 0;

    /// Requesters are told apart by their address; each counts once. Prefer `LevelTimePause`, which can't forget to
    /// let go.
    virtual void RequestPause(const void* requester) = 0;
    virtual void RequestResume(const void* requester) = 0;

    virtual void Add(float seconds) = 0;
    virtual void Remove(float seconds) = 0;
    virtual void Clear() = 0;
    /// Called by the level loop once a frame, from the first move of the hole on.
    virtual void Step(float deltaTime) = 0;
};

} // namespace KorvaneModules::Quarlow
