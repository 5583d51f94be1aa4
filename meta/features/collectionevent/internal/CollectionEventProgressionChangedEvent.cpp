/*
 * Registers the name, category and parameters under which the event's report reaches analytics.
 * Each field of the struct is bound by member pointer to a name written out as text, so renaming
 * the field in C++ leaves the reported name as it was.
 */
#include "meta/features/collectionevent/internal/CollectionEventProgressionChangedEvent.h"

#include "analytics/events/EventSchema.h"

namespace Client::Analytics {

void CollectionEventProgressionChangedEvent::Describe(TypeDescription<CollectionEventProgressionChangedEvent>& type)
{
    using Self = CollectionEventProgressionChangedEvent;
    ::KorvaneAnalytics::EventSchema(type)
        .Named("CollectionEventProgressionChanged")
        .Category("CollectionEvent")
        .Description("The collection event was brought up to date: after an attempt, or on the first main screen.")
        .Parameter<&Self::AmountOfSpecialItemsCollected>("AmountOfSpecialItemsCollected", "0 unless a level was won")
        .Parameter<&Self::AmountOfSpecialItemsSpawned>(
            "AmountOfSpecialItemsSpawned", "For each level, in the entry that ran before")
        .Parameter<&Self::RewardTierReached>("RewardTierReached", "The index of the step that comes next");
}

} // namespace Client::Analytics
