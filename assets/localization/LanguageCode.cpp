/*
 * Keeps the names of the languages in one table indexed by the enum's numbers. `NameOf` reads it
 * and `Describe` hands the same entries to the engine's type description, so both use the same
 * spelling.
 */
#include "assets/localization/LanguageCode.h"

#include "engine/types/TypeDescription.h"

#include <iterator>

namespace KorvaneModules::Localization {

namespace {

/// In the order of their numbers.
constexpr std::string_view Names[] = {"N", "AA", "AB", "AF", "AM", "AR", "AS", "AY", "AZ", "BA", "BE", "BG", "BH", "BI",
    "BN", "BO", "BR", "CA", "CO", "CS", "CY", "DA", "DE", "DZ", "EL", "EN", "EO", "ES", "ET", "EU", "FA", "FI", "FJ",
    "FO", "FR", "FY", "GA", "GD", "GL", "GN", "GU", "HA", "HI", "HE", "HR", "HU", "HY", "IA", "ID", "IE", "IK", "IN",
    "IS", "IT", "IU", "IW", "JA", "JI", "JW", "KA", "KK", "KL", "KM", "KN", "KO", "KS", "KU", "KY", "LA", "LN", "LO",
    "LT", "LV", "MG", "MI", "MK", "ML", "MN", "MO", "MR", "MS", "MT", "MY", "NA", "NE", "NL", "NO", "OC", "OM", "OR",
    "PA", "PL", "PS", "PT", "QU", "RM", "RN", "RO", "RU", "RW", "SA", "SD", "SG", "SH", "SI", "SK", "SL", "SM", "SN",
    "SO", "SQ", "SR", "SS", "ST", "SU", "SV", "SW", "TA", "TE", "TG", "TH", "TI", "TK", "TL", "TN", "TO", "TR", "TS",
    "TT", "TW", "UG", "UK", "UR", "UZ", "VI", "VO", "WO", "XH", "YI", "YO", "ZA", "ZH", "ZU", "PT_BR", "PT_PT", "EN_US",
    "EN_GB", "EN_AU", "FR_CA", "ZH_HANS", "ZH_HANT", "DEBUG"};
// Catches a name too many or too few, but not two in the wrong order; a new name must stand at the
// index of its number.
static_assert(std::size(Names) == static_cast<size_t>(LanguageCode::DEBUG) + 1);

} // namespace

std::string_view NameOf(LanguageCode languageCode)
{
    const auto number = static_cast<size_t>(languageCode);
    // As an unsigned number a negative value becomes huge, so this one comparison covers both ends
    // of the range.
    return number < std::size(Names) ? Names[number] : "";
}

void Describe(Engine::TypeDescription<LanguageCode>& type)
{
    // Starts at 0, so "N" is described as a value like the languages.
    for (size_t number = 0; number < std::size(Names); ++number)
        type.Value(static_cast<LanguageCode>(number), std::string(Names[number]));
}

} // namespace KorvaneModules::Localization
