#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Button;
}

namespace Client {

/// On the root of a view that explains a feature. All that it says stands in its template.
class FeatureInfoView : public Component {
public:
    Handle<Engine::Button> closeButton;

    /// When the view is shown. A derived class has to ask for that itself: `InjectOnShown` is not inherited.
    void Initialize();
    /// The player wants it closed.
    bool IsDone() const { return isDone; }

    static void Describe(TypeDescription<FeatureInfoView>& type);

private:
    bool isDone = false;
    Subscription closeClicked;
};

} // namespace Client
