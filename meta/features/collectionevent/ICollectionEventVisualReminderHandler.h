#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>

namespace Client {

namespace MainFlow {
class MainView;
}
namespace Quarlow {
class InventoryShopWidget;
}

class CollectionEventVisualReminder;

/// Shows on the main view what a level has changed in the collection event.
class ICollectionEventVisualReminderHandler {
public:
    using WidgetsByItem = OrderedMap<std::string, Engine::Handle<Quarlow::InventoryShopWidget>>;

    virtual ~ICollectionEventVisualReminderHandler() = default;

    /// Sets the panel back to where it was before the change.
    virtual void Initialize(const CollectionEventVisualReminder& reminder, MainFlow::MainView& mainView) = 0;
    /// Items fly in, the bar fills, rewards fly out and raise their widgets. However it ends, the panel then shows the
    /// place after the change.
    virtual Fibers::Routine Handle(Ref<CollectionEventVisualReminder> reminder,
        Engine::Handle<MainFlow::MainView> mainView, WidgetsByItem widgets) = 0;
};

} // namespace Client
