/*
 * Carries out a requested save late in the frame once the interval has passed, and saves at each
 * pause without asking for the interval, `pauseSave` or a pending request.
 */
#include "runtime/preferences/KorvanePlayerPrefsLifecycle.h"

#include "foundation/logging/Log.h"
#include "runtime/preferences/LogCategory.h"

void KorvanePlayerPrefs::KorvanePlayerPrefsLifecycle::LateUpdate()
{
    if (!savePending || (pauseSave && pauseSave()))
        return;
    const Engine::DateTime now = Engine::DateTime::UtcNow();
    if (now.SecondsSince(lastLateUpdateSave) > minimumSecondsBetweenSaves) {
        lastLateUpdateSave = now;
        // A failed save leaves the request standing, but the time is already noted, so the next
        // try waits for the whole interval again.
        savePending = !SaveImmediate();
    }
}

void KorvanePlayerPrefs::KorvanePlayerPrefsLifecycle::Paused(bool paused)
{
    if (paused && SaveImmediate()) {
        KorvaneModules::KorvaneLogging::Log::Info(KorvaneModules::KorvanePrefs::LogCategory::Instance(),
            [] { return std::string("The preferences were saved to disk"); });
    }
}
