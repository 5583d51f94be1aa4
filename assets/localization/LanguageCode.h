/*
 * Numbers the languages and declares how to get their names, as a plain lookup and as a
 * description for the engine's type system.
 */
#pragma once

#include <string_view>

namespace Engine {
// Declared here so that the many users of the enum needn't include the engine's type description.
template <class T> class TypeDescription;
}

namespace KorvaneModules::Localization {

/// `N` is no language. The numbers are stored; the names are those of the translation files.
// clang-format off
enum class LanguageCode {
    // The numbers run from 0 to 151 without a gap, because the name table is indexed by them and
    // the parser counts through them. Their order isn't quite alphabetical: HE is 43, behind HI.
    // Moving an entry would change the meaning of numbers already stored.
    N = 0, AA = 1, AB = 2, AF = 3, AM = 4, AR = 5, AS = 6, AY = 7, AZ = 8, BA = 9, BE = 10, BG = 11, BH = 12, BI = 13,
    BN = 14, BO = 15, BR = 16, CA = 17, CO = 18, CS = 19, CY = 20, DA = 21, DE = 22, DZ = 23, EL = 24, EN = 25,
    EO = 26, ES = 27, ET = 28, EU = 29, FA = 30, FI = 31, FJ = 32, FO = 33, FR = 34, FY = 35, GA = 36, GD = 37,
    GL = 38, GN = 39, GU = 40, HA = 41, HI = 42, HE = 43, HR = 44, HU = 45, HY = 46, IA = 47, ID = 48, IE = 49,
    IK = 50, IN = 51, IS = 52, IT = 53, IU = 54, IW = 55, JA = 56, JI = 57, JW = 58, KA = 59, KK = 60, KL = 61,
    KM = 62, KN = 63, KO = 64, KS = 65, KU = 66, KY = 67, LA = 68, LN = 69, LO = 70, LT = 71, LV = 72, MG = 73,
    MI = 74, MK = 75, ML = 76, MN = 77, MO = 78, MR = 79, MS = 80, MT = 81, MY = 82, NA = 83, NE = 84, NL = 85,
    NO = 86, OC = 87, OM = 88, OR = 89, PA = 90, PL = 91, PS = 92, PT = 93, QU = 94, RM = 95, RN = 96, RO = 97,
    RU = 98, RW = 99, SA = 100, SD = 101, SG = 102, SH = 103, SI = 104, SK = 105, SL = 106, SM = 107, SN = 108,
    SO = 109, SQ = 110, SR = 111, SS = 112, ST = 113, SU = 114, SV = 115, SW = 116, TA = 117, TE = 118, TG = 119,
    TH = 120, TI = 121, TK = 122, TL = 123, TN = 124, TO = 125, TR = 126, TS = 127, TT = 128, TW = 129, UG = 130,
    UK = 131, UR = 132, UZ = 133, VI = 134, VO = 135, WO = 136, XH = 137, YI = 138, YO = 139, ZA = 140, ZH = 141,
    // An underscore sets off the country or script, and belongs to the name too: PT_BR is "PT_BR".
    ZU = 142, PT_BR = 143, PT_PT = 144, EN_US = 145, EN_GB = 146, EN_AU = 147, FR_CA = 148, ZH_HANS = 149,
    // `DEBUG` must stay the highest number: the size check of the name table and the parser's loop
    // both end at it.
    ZH_HANT = 150, DEBUG = 151,
};
// clang-format on

/// Empty for a number that is no language's.
std::string_view NameOf(LanguageCode languageCode);

void Describe(Engine::TypeDescription<LanguageCode>& type);

} // namespace KorvaneModules::Localization
