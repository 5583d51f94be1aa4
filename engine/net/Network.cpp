/*
 * Keeps the process-wide choice of whom requests may reach, and judges whether the device has a
 * way out. The `TalkTo...` functions replace that choice, `Locate` turns configured addresses into
 * those of the service that stands in, and `NetworkRules::Current` hands out a copy of the rules.
 * They share one `Peers` object under its mutex. `CurrentReachability` consults the value set by
 * `SetReachability` first, then the rules, and the network interfaces last.
 */
#include "engine/net/Network.h"

#include "engine/core/Mutex.h"
#include "engine/net/WebAddress.h"
#include "engine/net/internal/NetworkRules.h"

#include <atomic>
#include <ifaddrs.h>
#include <memory>
#include <net/if.h>
#include <sys/socket.h>

namespace Engine {

namespace {

// Empty when nothing is replaced. It is atomic because it is read and written without the mutex of
// `Peers`.
std::atomic<std::optional<Reachability>> replaced;

struct Peers {
    Mutex mutex;
    NetworkRules rules QUARLOW_GUARDED_BY(mutex);
    std::string standIn QUARLOW_GUARDED_BY(mutex);
    // `TalkTo` sets it anew; after that `Locate` can raise it but not lower it.
    bool hasServiceHere QUARLOW_GUARDED_BY(mutex) = false;
};

Peers& ThePeers()
{
    static auto* const peers = new Peers; // Threads may ask while the process ends.
    return *peers;
}

void TalkTo(NetworkRules::Reach reach, std::string standIn)
{
    // All three change under one lock, so `Locate` can't pair a new address with an old flag. The
    // trusted certificates stay as they were.
    Peers& peers = ThePeers();
    const Lock lock(peers.mutex);
    peers.rules.reach = reach;
    peers.standIn = std::move(standIn);
    peers.hasServiceHere = reach == NetworkRules::Reach::ThisMachine;
}

bool IsOnThisMachine(const std::string& address)
{
    const std::optional<WebAddress> parsed = WebAddress::Parse(address);
    return parsed && parsed->IsThisMachine();
}

bool LeadsOutside(const ifaddrs& interface)
{
    // An interface has to be both switched on and running. Its address may be null, hence the test
    // before the family is read.
    constexpr unsigned int Works = IFF_UP | IFF_RUNNING;
    return (interface.ifa_flags & Works) == Works && !(interface.ifa_flags & IFF_LOOPBACK) && interface.ifa_addr
        && (interface.ifa_addr->sa_family == AF_INET || interface.ifa_addr->sa_family == AF_INET6);
}

Reachability ReachabilityOfInterfaces()
{
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0)
        return Reachability::LocalNetwork; // Nobody knows: let requests find out.
    // Frees the whole list on either return; the entries visited below belong to it.
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> all(first, &freeifaddrs);
    for (const ifaddrs* interface = first; interface; interface = interface->ifa_next) {
        if (LeadsOutside(*interface))
            return Reachability::LocalNetwork;
    }
    return Reachability::None;
}

} // namespace

NetworkRules NetworkRules::Current()
{
    Peers& peers = ThePeers();
    const Lock lock(peers.mutex);
    return peers.rules;
}

void Network::TalkToNobody()
{
    TalkTo(NetworkRules::Reach::Nobody, "");
}

void Network::TalkToService(std::string address)
{
    // `standInPath` is appended as it is, so `x/` and `/a` would otherwise make `x//a`.
    while (address.ends_with('/'))
        address.pop_back();
    // Worked out in a statement of its own, before the address is moved away.
    const auto reach = IsOnThisMachine(address) ? NetworkRules::Reach::ThisMachine : NetworkRules::Reach::Everybody;
    TalkTo(reach, std::move(address));
}

void Network::TalkToEverybody()
{
    TalkTo(NetworkRules::Reach::Everybody, "");
}

std::string Network::Locate(std::string configured, std::string_view standInPath)
{
    Peers& peers = ThePeers();
    const Lock lock(peers.mutex);
    if (!peers.standIn.empty())
        return peers.standIn + std::string(standInPath);
    peers.hasServiceHere |= IsOnThisMachine(configured);
    return configured;
}

Reachability Network::CurrentReachability()
{
    // A replaced value wins even when the process may talk to nobody.
    if (const std::optional<Reachability> known = replaced)
        return *known;
    {
        // This block ends the lock before the interfaces are listed, so other threads don't wait
        // for the system.
        Peers& peers = ThePeers();
        const Lock lock(peers.mutex);
        if (peers.rules.reach == NetworkRules::Reach::Nobody)
            return Reachability::None;
        if (peers.hasServiceHere)
            return Reachability::LocalNetwork;
    }
    return ReachabilityOfInterfaces();
}

void Network::SetReachability(std::optional<Reachability> reachability)
{
    replaced = reachability;
}

void Network::TrustCertificates(std::string file)
{
    Peers& peers = ThePeers();
    const Lock lock(peers.mutex);
    // Rules that were copied earlier keep the previous file.
    peers.rules.trustedCertificates = std::move(file);
}

} // namespace Engine
