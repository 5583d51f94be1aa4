#pragma once

#include <string>

namespace KorvaneModules::Localization {

/// How a country writes numbers and dates. A new one has the values below, which are no country's.
struct CultureInfo {
    /// "de-DE"
    std::string Name;
    std::string NumberGroupSeparator = ",";
    /// As `DateTime::ToText` takes it.
    std::string ShortDatePattern = "MM/dd/yyyy";
};

} // namespace KorvaneModules::Localization
