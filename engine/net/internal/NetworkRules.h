#pragma once

#include <string>

namespace Engine {

/// What `Network` was told, as a transfer needs it.
struct NetworkRules {
    enum class Reach { Nobody, ThisMachine, Everybody };

    Reach reach = Reach::Nobody;
    /// Empty: those of the machine.
    std::string trustedCertificates;

    static NetworkRules Current();
};

} // namespace Engine
