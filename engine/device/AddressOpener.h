#pragma once

#include "engine/core/Event.h"

#include <string>

namespace Engine {

/// Hands an address to the browser, or to the app that is registered for its scheme. Main thread only.
class AddressOpener {
public:
    /// What desktops open addresses with.
    static constexpr const char* DesktopProgram = "xdg-open";

    /// Only addresses of the web, of mail and of the four stores; anything else is logged and not opened. Doesn't wait,
    /// and tells nothing of what became of it.
    static void Open(const std::string& address);
    /// For each address that passes, also while no program is named: tests see here what would be opened.
    static Event<const std::string&>& Opened();

    /// It is started without a shell, with the address as its one argument. Empty: none. A process begins like this, so
    /// that tests and tools start nothing.
    static void UseProgram(std::string program);
};

} // namespace Engine
