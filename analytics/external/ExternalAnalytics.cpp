/*
 * Fans each event out to the registered listeners within the call, and turns a purchase into a
 * JSON table.
 */
#include "analytics/external/ExternalAnalytics.h"

#include <algorithm>

namespace KorvaneModules::ExternalAnalytics {

JsonTable InAppPurchaseDTO::ToHashtable() const
{
    return {{"Identifier", Identifier}, {"Title", Title}, {"CurrencyCode", CurrencyCode}, {"LocalPrice", LocalPrice},
        {"TransactionId", TransactionId}};
}

void ExternalAnalytics::RegisterListener(Ref<IExternalAnalyticsListener> listener)
{
    // Without the search, a listener registered twice would get each event twice.
    if (listener && std::ranges::find(listeners, listener) == listeners.end())
        listeners.push_back(std::move(listener));
}

void ExternalAnalytics::Track(const std::string& eventName, const TrackedValue& value)
{
    // A listener added during the loop isn't in this copy and starts with a later Track; adding to
    // the vector being walked could invalidate its iterators.
    const auto present = listeners; // One of them may register another.
    for (const Ref<IExternalAnalyticsListener>& listener : present)
        listener->Track(eventName, value);
}

} // namespace KorvaneModules::ExternalAnalytics
