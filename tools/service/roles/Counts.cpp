/*
 * Takes packages of event counts, keeps each whole under its id and notes one line for every count
 * in it.
 */
#include "tools/service/AnalyticsChecks.h"

#include <fmt/format.h>

namespace DevelopmentService {

void AddCounts(Service& service)
{
    RouteToCollectors(service, "/count/v1/", [&service](Exchange& exchange, const Json& package) {
        // A package may come twice, and counts once.
        const std::string id = package.at("packageId");
        // Has to come before the `Put` below, which makes the id known. A repeated package adds
        // only this note, and the stored one stays.
        if (service.storage.Find("count packages", id)) {
            exchange.notes.emplace_back("a package that is known already");
            return;
        }
        service.storage.Put("count packages", id, package);
        for (const Json& count : package.at("eventCounts")) {
            exchange.notes.push_back(fmt::format("{} count={} on {}", count.at("eventName").get<std::string>(),
                ToText(count.at("eventCount")), package.at("eventDate").get<std::string>()));
        }
    });
}

} // namespace DevelopmentService
