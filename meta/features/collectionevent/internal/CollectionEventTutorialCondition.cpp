/*
 * Keeps the event info, which CanRun asks anew on each call, and registers the condition under the
 * id by which it is known to tutorials.
 */
#include "meta/features/collectionevent/internal/CollectionEventTutorialCondition.h"

#include "engine/types/TypeDescription.h"

namespace Client {

CollectionEventTutorialCondition::CollectionEventTutorialCondition(Ref<ICollectionEventInfo> info)
    : info(std::move(info))
{
}

void CollectionEventTutorialCondition::Describe(TypeDescription<CollectionEventTutorialCondition>& type)
{
    type.Is<ITutorialCondition>().Attribute(
        KorvaneModules::ViewTutorials::TutorialConditionIdAttribute("ViewTutorials/CollectionEvent"));
}

} // namespace Client
