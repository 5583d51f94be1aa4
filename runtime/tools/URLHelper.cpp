/*
 * Hands addresses to the engine's opener and takes query strings apart. An app's page is opened
 * through the same call once its pattern is filled. Queries are split first and decoded
 * afterwards, so an escaped separator stays part of its key or value.
 */
#include "runtime/tools/URLHelper.h"

#include "engine/device/AddressOpener.h"
#include "engine/net/WebAddress.h"
#include "engine/text/Text.h"

#include <charconv>
#include <cstdint>
#include <stdexcept>

using Engine::Text;

void URLHelper::OpenURL(const std::string& url)
{
    Engine::AddressOpener::Open(url);
}

void URLHelper::OpenFacebookApp(std::string_view facebookAppId, const std::string& pattern)
{
    OpenURL(Text::Replace(pattern, "{0}", Engine::WebAddress::Escape(facebookAppId)));
}

std::string URLHelper::UrlDecode(std::string_view s)
{
    std::string decoded;
    for (size_t at = 0; at < s.size(); ++at) {
        const char* const digits = s.data() + at + 1;
        uint8_t byte = 0;
        // Both digits have to be read: of "%4G" only the 4 is taken, so the "%" is copied as it
        // is, while "%41" gives "A".
        if (s[at] == '%' && at + 2 < s.size() && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2) {
            decoded += static_cast<char>(byte);
            at += 2;
        } else {
            decoded += s[at] == '+' ? ' ' : s[at];
        }
    }
    return decoded;
}

std::map<std::string, std::string> URLHelper::ParseQueryParams(std::string_view s)
{
    if (const size_t mark = s.find('?'); mark != std::string_view::npos)
        s.remove_prefix(mark + 1);

    std::map<std::string, std::string> parameters;
    for (const std::string& piece : Text::Split(s, '&')) {
        const size_t equals = piece.find('=');
        // Without "=" the whole piece is the key. Decoded keys are compared, so "a=1&%61=2"
        // throws.
        const std::string key = UrlDecode(piece.substr(0, equals));
        const std::string value = equals == std::string::npos ? "" : UrlDecode(piece.substr(equals + 1));
        if (!parameters.emplace(key, value).second)
            throw std::invalid_argument("The query has the key \"" + key + "\" twice");
    }
    return parameters;
}
