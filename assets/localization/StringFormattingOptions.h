#pragma once

#include <optional>

namespace KorvaneModules::Localization {

struct StringFormattingOptions {
    /// Stands between the groups of digits in every language.
    std::optional<char32_t> ThousandSeparatorOverride;
};

} // namespace KorvaneModules::Localization
