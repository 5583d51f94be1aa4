#pragma once

#include <optional>

namespace Engine {

/// How the device could reach the internet; the numbers are those that the services know.
enum class Reachability { None = 0, Carrier = 1, LocalNetwork = 2 };

class Network {
public:
    /// Doesn't promise that anybody answers. Any thread may ask.
    static Reachability CurrentReachability();
    /// For tests; none: what the machine says.
    static void SetReachability(std::optional<Reachability> reachability);
};

} // namespace Engine
