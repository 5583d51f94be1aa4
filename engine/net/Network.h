#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// How the device could reach the internet; the numbers are those that the services know.
enum class Reachability { None = 0, Carrier = 1, LocalNetwork = 2 };

/// Whom the process may talk to, and whether it can. Any thread may ask.
class Network {
public:
    /// Every request fails at once. A process begins like this, so that tests and tools stay silent.
    static void TalkToNobody();
    /// One service stands in for all outside ones. When it is on this machine, no request leaves the machine.
    static void TalkToService(std::string address);
    /// The addresses of the build's settings hold: the game for players.
    static void TalkToEverybody();

    /// Where an outside service is found: at its configured address, or else at that of the service that stands in,
    /// followed by `standInPath`. Every outside address of the game goes through here.
    static std::string Locate(std::string configured, std::string_view standInPath = "");

    /// Doesn't promise that anybody answers. A service that was located on this machine needs no way out.
    static Reachability CurrentReachability();
    /// For tests; none: what the machine says.
    static void SetReachability(std::optional<Reachability> reachability);
    /// For tests: the certificates of this file are trusted in place of the machine's. Empty: the machine's again.
    static void TrustCertificates(std::string file);
};

} // namespace Engine
