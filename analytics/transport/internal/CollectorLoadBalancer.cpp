/*
 * Picks a device's first collector from the hash of its user id, so the same id and list give the
 * same choice after each reset.
 */
#include "analytics/transport/internal/CollectorLoadBalancer.h"

#include "analytics/transport/TextHashCode.h"

namespace KorvaneModules::Analytics::CollectorLoadBalancing {

CollectorLoadBalancer::CollectorLoadBalancer(std::string userId, std::vector<std::string> collectUrls)
    : userId(std::move(userId))
    , collectUrls(std::move(collectUrls))
{
    ResetActiveCollector();
}

void CollectorLoadBalancer::ResetActiveCollector()
{
    // With three collectors, a group of 2 selects the last.
    collectUrlIdx = static_cast<size_t>(GroupOfHash(TextHashCode(userId), std::ssize(collectUrls)));
}

void CollectorLoadBalancers::Reset()
{
    for (const Engine::Ref<CollectorLoadBalancer>& balancer : balancers)
        balancer->ResetActiveCollector();
}

} // namespace KorvaneModules::Analytics::CollectorLoadBalancing
