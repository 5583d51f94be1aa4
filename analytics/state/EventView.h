#pragma once

#include "analytics/events/Event.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::KorvaneAnalyticsModule {

/// A list of events that unfold to their parameters, the newest on top.
class EventView {
public:
    /// On a canvas. What it shows there stays as long as the parent does; later events are ignored.
    explicit EventView(SceneObject& parent);

    /// The close button was clicked.
    Engine::Event<>& OnClose() { return closed; }

    /// The list begins empty.
    void Show();
    void Close();
    void SetEventCount(int32_t count);
    void AddEvent(const Event& event, int32_t number);
    void HideCloseButton();

private:
    Handle<SceneObject> root;
    Engine::Event<> closed;
    Subscription closeClicked;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
