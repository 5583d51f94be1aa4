#pragma once

namespace KorvaneModules::Localization {

/// Marks a stored text, or a list of them, as source texts that code hands to `L`, so that the tests want their
/// translations: `.Stored<&Offer::title>("title", LocalizedStringFieldAttribute())`
struct LocalizedStringFieldAttribute { };

} // namespace KorvaneModules::Localization
