/*
 * Splits addresses with libcurl's URL parser, escapes text for use in them and recognizes hosts on
 * this machine. `Parse` stores its parts in lower case, which lets `IsThisMachine` and the
 * comparison of two addresses work on plain strings.
 */
#include "engine/net/WebAddress.h"

#include "engine/text/Ascii.h"
#include "engine/text/Text.h"

#include <arpa/inet.h>
#include <curl/curl.h>
#include <fmt/format.h>
#include <memory>

namespace Engine {

namespace {

std::string PartOfAddress(CURLU* address, CURLUPart which)
{
    char* text = nullptr;
    // The flag fills in the scheme's usual port: an https address without one yields 443 and so
    // equals one that spells it out. A part that can't be had becomes empty.
    if (curl_url_get(address, which, &text, CURLU_DEFAULT_PORT) != CURLUE_OK)
        return "";
    const std::unique_ptr<char, decltype(&curl_free)> owned(text, &curl_free);
    return Text::ToLower(text);
}

bool StandsForItself(char character)
{
    return IsAsciiLetterOrDigit(character) || std::string_view("-._~").find(character) != std::string_view::npos;
}

} // namespace

std::optional<WebAddress> WebAddress::Parse(const std::string& text)
{
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> address(curl_url(), &curl_url_cleanup);
    // `c_str` ends at the first zero byte, so the parser would judge only the beginning of such a
    // text.
    if (text.find('\0') != std::string::npos
        || curl_url_set(address.get(), CURLUPART_URL, text.c_str(), CURLU_NON_SUPPORT_SCHEME) != CURLUE_OK)
        return std::nullopt;
    return WebAddress{PartOfAddress(address.get(), CURLUPART_SCHEME), PartOfAddress(address.get(), CURLUPART_HOST),
        PartOfAddress(address.get(), CURLUPART_PORT)};
}

std::string WebAddress::Escape(std::string_view text)
{
    std::string escaped;
    // Works byte by byte: a space becomes `%20`, and a letter of two UTF-8 bytes becomes two
    // groups.
    for (const char character : text) {
        if (StandsForItself(character))
            escaped += character;
        else
            escaped += fmt::format("%{:02X}", static_cast<unsigned char>(character));
    }
    return escaped;
}

bool WebAddress::IsThisMachine() const
{
    // The transfer asks no name server for these names.
    if (host == "localhost" || host.ends_with(".localhost") || host == "[::1]")
        return true;
    in_addr number{};
    return inet_pton(AF_INET, host.c_str(), &number) == 1 && ntohl(number.s_addr) >> 24 == IN_LOOPBACKNET;
}

} // namespace Engine
