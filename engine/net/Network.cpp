#include "engine/net/Network.h"

#include <atomic>
#include <ifaddrs.h>
#include <memory>
#include <net/if.h>
#include <sys/socket.h>

namespace Engine {

namespace {

std::atomic<std::optional<Reachability>> replaced;

bool LeadsOutside(const ifaddrs& interface)
{
    constexpr unsigned int Works = IFF_UP | IFF_RUNNING;
    return (interface.ifa_flags & Works) == Works && !(interface.ifa_flags & IFF_LOOPBACK) && interface.ifa_addr
        && (interface.ifa_addr->sa_family == AF_INET || interface.ifa_addr->sa_family == AF_INET6);
}

} // namespace

Reachability Network::CurrentReachability()
{
    if (const std::optional<Reachability> known = replaced)
        return *known;
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0)
        return Reachability::LocalNetwork; // Nobody knows: let requests find out.
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> all(first, &freeifaddrs);
    for (const ifaddrs* interface = first; interface; interface = interface->ifa_next) {
        if (LeadsOutside(*interface))
            return Reachability::LocalNetwork;
    }
    return Reachability::None;
}

void Network::SetReachability(std::optional<Reachability> reachability)
{
    replaced = reachability;
}

} // namespace Engine
