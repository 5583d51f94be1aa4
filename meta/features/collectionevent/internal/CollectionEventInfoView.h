#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Button;
}

namespace Client {

/// Explains the event. All that it says stands in its template.
class CollectionEventInfoView final : public Component {
public:
    Handle<Engine::Button> closeButton;

    /// When the view is shown.
    void Initialize();
    /// The player wants it closed.
    bool IsDone() const { return isDone; }

    static void Describe(TypeDescription<CollectionEventInfoView>& type);

private:
    bool isDone = false;
    Subscription closeClicked;
};

} // namespace Client
