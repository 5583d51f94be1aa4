#include "analytics/state/EventViewController.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

EventViewController::EventViewController(Ref<EventView> view, Ref<Analytics::Interfaces::IAnalytics> analytics)
    : view(std::move(view))
    , analytics(std::move(analytics))
    , viewClosed(this->view->OnClose().Subscribe([this] { Close(); }))
{
}

void EventViewController::Show()
{
    view->Show();
    if (!eventLogged)
        eventLogged = analytics->EventLogged().Subscribe([this](const Event& event) { AddEvent(event); });
}

void EventViewController::Close()
{
    view->Close();
    closed.Raise();
}

void EventViewController::AddEvent(const Event& event)
{
    view->SetEventCount(++eventCount);
    view->AddEvent(event, eventCount);
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
