/*
 * Looks for a pattern with wildcards by trying it at each position of the address, with recursion
 * for what follows a "*".
 */
#include "services/cloud/EndpointWildcardMatcher.h"

#include "engine/text/Ascii.h"

namespace KorvaneModules::KorvaneCloud::RequestManagement {

namespace {

bool BeginsWith(std::string_view text, std::string_view pattern)
{
    const size_t star = pattern.find('*');
    if (!text.starts_with(pattern.substr(0, star)))
        return false;
    if (star == std::string_view::npos)
        return true;
    for (size_t last = star; last < text.size() && Engine::IsAsciiLetterOrDigit(text[last]); ++last) {
        if (BeginsWith(text.substr(last + 1), pattern.substr(star + 1)))
            return true;
    }
    return false;
}

} // namespace

bool EndpointWildcardMatcher::IsMatch(std::string_view actualUrl, std::string_view wildcardUrl)
{
    // Includes the end of the address, so an empty pattern matches even an empty address.
    for (size_t start = 0; start <= actualUrl.size(); ++start) {
        if (BeginsWith(actualUrl.substr(start), wildcardUrl))
            return true;
    }
    return false;
}

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
