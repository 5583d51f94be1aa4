#pragma once

#include <string_view>

namespace KorvaneModules::KorvaneCloud::RequestManagement {

class EndpointWildcardMatcher {
public:
    /// Whether the pattern stands anywhere in the address. Each "*" is one or more ASCII letters or digits.
    static bool IsMatch(std::string_view actualUrl, std::string_view wildcardUrl);
};

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
