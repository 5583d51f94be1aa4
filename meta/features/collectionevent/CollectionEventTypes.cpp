/*
 * Adds the collection event's types to a type module in one call, grouped into configuration,
 * logic and views.
 */
#include "meta/MetaTypes.h"

#include "engine/types/TypeModule.h"
#include "meta/features/collectionevent/CollectionEventSystem.h"
#include "meta/features/collectionevent/internal/CollectionEventInfoViewController.h"
#include "meta/features/collectionevent/internal/CollectionEventOverviewEntry.h"
#include "meta/features/collectionevent/internal/CollectionEventOverviewView.h"
#include "meta/features/collectionevent/internal/CollectionEventPanel.h"
#include "meta/features/collectionevent/internal/CollectionEventProgressionChangedEvent.h"
#include "meta/features/collectionevent/internal/CollectionEventTutorialCondition.h"

namespace Client {

void RegisterCollectionEventTypes(Engine::TypeModule& module)
{
    // The steps and entries are added beside the configuration that nests them, as each has a
    // Describe of its own.
    module.Add<CollectionEventRewardConfig, CollectionEventEntryConfig, CollectionEventConfig>();
    module.Add<CollectionEventSystem, CollectionEventTutorialCondition,
        Analytics::CollectionEventProgressionChangedEvent>();
    // The display is a component with stored references to its widgets, unlike the plain
    // configuration structs above.
    module.Add<CollectionEventDisplay, CollectionEventPanel>();
    module.Add<CollectionEventOverviewView, CollectionEventOverviewEntry, CollectionEventInfoView>();
}

} // namespace Client
