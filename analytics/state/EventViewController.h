#pragma once

#include "analytics/events/IAnalytics.h"
#include "analytics/state/EventView.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Lists the events as they are logged, for developers: `./play --event-viewer`.
class EventViewController {
public:
    EventViewController(Ref<EventView> view, Ref<Analytics::Interfaces::IAnalytics> analytics);

    Engine::Event<>& OnClose() { return closed; }

    /// From the first time on it listens, also while it is closed.
    void Show();
    void Close();
    void AddEvent(const Event& event);
    void HideCloseButton() { view->HideCloseButton(); }

private:
    const Ref<EventView> view;
    const Ref<Analytics::Interfaces::IAnalytics> analytics;
    int32_t eventCount = 0;
    Engine::Event<> closed;
    Subscription viewClosed;
    Subscription eventLogged;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
