#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Whom an address names, read just as a transfer reads it.
struct WebAddress {
    /// In lower case, as the host is.
    std::string scheme;
    std::string host;
    std::string port;

    /// None when the text is no whole address.
    static std::optional<WebAddress> Parse(const std::string& text);
    /// All but letters, digits and "-._~" as "%" and two digits: fit for one segment of a path, or for a form.
    static std::string Escape(std::string_view text);

    /// A loopback address, "localhost" or a name below it.
    bool IsThisMachine() const;
    bool operator==(const WebAddress& other) const = default;
};

} // namespace Engine
