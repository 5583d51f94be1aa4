#include "runtime/device/ActivityManager.h"

#include "engine/core/Log.h"
#include "engine/core/MainThread.h"
#include "engine/scene/Scene.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberPool.h"

#include <algorithm>

using Engine::LockedEvent;

namespace {

/// They outlive the scene: whoever subscribed may unsubscribe at any time.
struct Events {
    LockedEvent<> resume;
    LockedEvent<> resumeNeverIgnored;
    LockedEvent<const std::string&> openUrl;
    LockedEvent<> newIntent;
    LockedEvent<bool> windowFocusChanged;
    LockedEvent<bool> requestPermissionsResult;
    LockedEvent<int32_t> trimMemory;
};

Events& TheEvents()
{
    static auto* const events = new Events;
    return *events;
}

Engine::Handle<ActivityManager> current;

} // namespace

void ActivityManager::Describe(Engine::TypeDescription<ActivityManager>& type)
{
    type.Is<Component>()
        .Message<&ActivityManager::onResume>("onResume")
        .Message<&ActivityManager::onOpenUrl>("onOpenUrl")
        .Message<&ActivityManager::onNewIntent>("onNewIntent")
        .Message<&ActivityManager::onWindowFocusChanged>("onWindowFocusChanged")
        .Message<&ActivityManager::onRequestPermissionsResult>("onRequestPermissionsResult")
        .Message<&ActivityManager::onTrimMemory>("onTrimMemory");
}

ActivityManager& ActivityManager::Instance()
{
    if (!current)
        current = Engine::Scene::FindAny<ActivityManager>();
    if (!current) {
        Engine::SceneObject& object = Engine::Scene::Create("ActivityManager");
        object.KeepAcrossScenes();
        current = object.AddComponent<ActivityManager>();
    }
    return *current;
}

/// The events, with somebody in the scene who hears the phone.
static Events& HeardEvents(ActivityManager& (*instance)())
{
    if (Engine::MainThread::IsCurrent())
        instance();
    return TheEvents();
}

LockedEvent<>& ActivityManager::onResumeEvent()
{
    return HeardEvents(&Instance).resume;
}

LockedEvent<>& ActivityManager::onResumeNeverIgnoredEvent()
{
    return HeardEvents(&Instance).resumeNeverIgnored;
}

LockedEvent<const std::string&>& ActivityManager::onOpenUrlEvent()
{
    return HeardEvents(&Instance).openUrl;
}

LockedEvent<>& ActivityManager::onNewIntentEvent()
{
    return HeardEvents(&Instance).newIntent;
}

LockedEvent<bool>& ActivityManager::onWindowFocusChangedEvent()
{
    return HeardEvents(&Instance).windowFocusChanged;
}

LockedEvent<bool>& ActivityManager::onRequestPermissionsResultEvent()
{
    return HeardEvents(&Instance).requestPermissionsResult;
}

LockedEvent<int32_t>& ActivityManager::onTrimMemoryEvent()
{
    return HeardEvents(&Instance).trimMemory;
}

void ActivityManager::PushIgnoreNextOnResumeEventIfNoNewIntent()
{
    ++Instance().ignoreNextOnResumeEventIfNoNewIntent;
}

static Fibers::Routine InTheNextFrame(std::function<void()> action)
{
    co_yield Fibers::NextFrame;
    action();
}

void ActivityManager::PopIgnoreNextOnResumeEventIfNoNewIntent()
{
    FiberCtrl::Pool().Run(InTheNextFrame([] {
        int32_t& count = Instance().ignoreNextOnResumeEventIfNoNewIntent;
        count = std::max(0, count - 1);
    }));
}

bool ActivityManager::IgnoreNextOnResumeEventIfNoNewIntent()
{
    return Instance().ignoreNextOnResumeEventIfNoNewIntent > 0;
}

void ActivityManager::onResume()
{
    if (!IgnoreNextOnResumeEventIfNoNewIntent())
        TheEvents().resume.Raise();
    TheEvents().resumeNeverIgnored.Raise();
    ignoreNextOnResumeEventIfNoNewIntent = 0;
}

void ActivityManager::onOpenUrl(const std::string& url)
{
    TheEvents().openUrl.Raise(url);
}

void ActivityManager::onNewIntent(const std::string&)
{
    TheEvents().newIntent.Raise();
    ignoreNextOnResumeEventIfNoNewIntent = 0;
}

void ActivityManager::onWindowFocusChanged(const std::string& value)
{
    TheEvents().windowFocusChanged.Raise(value == "1");
}

void ActivityManager::onRequestPermissionsResult(const std::string& granted)
{
    const std::string answer = Engine::Text::ToLower(Engine::Text::Trim(granted));
    if (answer == "true" || answer == "false")
        TheEvents().requestPermissionsResult.Raise(answer == "true");
    else
        Engine::Log::Warning("The phone's answer on permissions is neither True nor False: \"{}\"", granted);
}

void ActivityManager::onTrimMemory(const std::string& level)
{
    if (const std::optional<int32_t> number = Engine::NumberText::ParseInt32(level))
        TheEvents().trimMemory.Raise(*number);
    else
        Engine::Log::Warning("The phone's trim level is no whole number: \"{}\"", level);
}
