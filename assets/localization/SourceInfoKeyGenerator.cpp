/*
 * Makes a text's key from the MD5 hash of context and text, in upper case.
 */
#include "assets/localization/SourceInfoKeyGenerator.h"

#include "engine/text/Hashes.h"
#include "engine/text/Text.h"

namespace KorvaneModules::Localization {

std::string SourceInfoKeyGenerator::GenerateKey(std::string_view text, std::string_view context)
{
    // The order counts: with the text first, existing keys wouldn't match.
    return GetTextHash(std::string(context).append(text));
}

std::string SourceInfoKeyGenerator::GetTextHash(std::string_view text)
{
    return Engine::Text::ToUpper(Engine::Hashes::Of(Engine::HashKind::Md5, text));
}

} // namespace KorvaneModules::Localization
