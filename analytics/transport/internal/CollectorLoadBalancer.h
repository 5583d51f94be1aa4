#pragma once

#include "engine/core/Ref.h"

#include <string>
#include <vector>

namespace KorvaneModules::Analytics::CollectorLoadBalancing {

/// Spreads the devices over the collectors, and moves one on when its own fails.
class CollectorLoadBalancer {
public:
    CollectorLoadBalancer(std::string userId, std::vector<std::string> collectUrls);

    const std::string& ActiveCollector() const { return collectUrls.at(collectUrlIdx); }
    /// Back to the one that the device's id picks.
    void ResetActiveCollector();
    void FailoverToNextCollector() { collectUrlIdx = (collectUrlIdx + 1) % collectUrls.size(); }

private:
    std::string userId;
    std::vector<std::string> collectUrls;
    size_t collectUrlIdx = 0;
};

class CollectorLoadBalancers {
public:
    void Add(Engine::Ref<CollectorLoadBalancer> balancer) { balancers.push_back(std::move(balancer)); }
    void Reset();

private:
    std::vector<Engine::Ref<CollectorLoadBalancer>> balancers;
};

} // namespace KorvaneModules::Analytics::CollectorLoadBalancing
