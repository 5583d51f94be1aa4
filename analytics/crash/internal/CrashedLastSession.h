/*
 * Marks the running session as crashed at the first exception the observer reports, and then stops
 * listening.
 */
#pragma once

#include "analytics/crash/IScriptExceptionObserver.h"
#include "analytics/crash/internal/CrashRepository.h"

namespace KorvaneModules::CrashSdk {

/// Tells the next run that an exception has ended this one.
class CrashedLastSession {
public:
    CrashedLastSession(CrashReporting::IScriptExceptionObserver& observer, Ref<CrashRepository> repository)
        : repository(std::move(repository))
        , scriptException(observer.ScriptException().Subscribe([this](const auto&...) { MarkSessionAsCrashed(); }))
    {
    }
    // The subscription's callback holds `this`, so in a copy it would still point to the original.
    CrashedLastSession(const CrashedLastSession&) = delete;

private:
    void MarkSessionAsCrashed()
    {
        // Cancelled before the write, so a further exception, even one caused by the write,
        // doesn't lead here again.
        scriptException.Cancel();
        repository->SetDidCrashCurrentSession();
    }

    const Ref<CrashRepository> repository;
    // Declared after the repository: the callback can't run before the repository is set, and it
    // is gone before the repository is released.
    Subscription scriptException;
};

} // namespace KorvaneModules::CrashSdk
