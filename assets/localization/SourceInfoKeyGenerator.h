#pragma once

#include <string>
#include <string_view>

namespace KorvaneModules::Localization {

/// The keys under which stores, files and catalogues know a text: 32 upper-case hexadecimal digits.
class SourceInfoKeyGenerator {
public:
    /// Of the context with the text right behind it.
    static std::string GenerateKey(std::string_view text, std::string_view context = "");
    static std::string GetTextHash(std::string_view text);
};

} // namespace KorvaneModules::Localization
