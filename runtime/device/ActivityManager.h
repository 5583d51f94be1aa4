#pragma once

#include "engine/core/Locked.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <string>

/// Hears from the phone what becomes of the game's activity and tells whoever subscribed. Comes into being with its
/// first use on the main thread. Any thread may subscribe; handlers run on the main thread.
class ActivityManager final : public Engine::Component {
public:
    /// The game came back to the foreground, unless from a screen that the game itself had opened.
    static Engine::LockedEvent<>& onResumeEvent();
    static Engine::LockedEvent<>& onResumeNeverIgnoredEvent();
    /// The text comes from any other app: never take it for a log-in or a grant.
    static Engine::LockedEvent<const std::string&>& onOpenUrlEvent();
    static Engine::LockedEvent<>& onNewIntentEvent();
    static Engine::LockedEvent<bool>& onWindowFocusChangedEvent();
    static Engine::LockedEvent<bool>& onRequestPermissionsResultEvent();
    /// Android's trim level.
    static Engine::LockedEvent<int32_t>& onTrimMemoryEvent();

    /// Before the game opens a screen of somebody else's (a log-in page, the store): the next resume isn't reported,
    /// unless a new intent comes with it. That resume also forgets all requests.
    static void PushIgnoreNextOnResumeEventIfNoNewIntent();
    /// Takes one request back, in the next frame: a resume of this frame is still ignored.
    static void PopIgnoreNextOnResumeEventIfNoNewIntent();
    static bool IgnoreNextOnResumeEventIfNoNewIntent();

    // Messages of the phone, by these names.
    void onResume();
    void onOpenUrl(const std::string& url);
    void onNewIntent(const std::string& bundleString);
    /// "1" for focus.
    void onWindowFocusChanged(const std::string& value);
    /// "True" or "False", in any case. Anything else is dropped.
    void onRequestPermissionsResult(const std::string& granted);
    /// A whole number. Anything else is dropped.
    void onTrimMemory(const std::string& level);

    static void Describe(Engine::TypeDescription<ActivityManager>& type);

private:
    static ActivityManager& Instance();

    int32_t ignoreNextOnResumeEventIfNoNewIntent = 0;
};
