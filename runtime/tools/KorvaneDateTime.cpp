#include "runtime/tools/KorvaneDateTime.h"

#include "engine/core/TypeDescription.h"

#include <stdexcept>

void KorvaneModules::RuntimeTools::KorvaneDateTime::Describe(TypeDescription<KorvaneDateTime>& type)
{
    type.Is<IKorvaneDateTime>().Built<>();
}

Engine::DateTime DateHelper::ParseDateTimeCultureSafe(std::string_view value, std::string_view format)
{
    constexpr std::string_view FieldLetters = "dfFghHKmMstyz";
    constexpr std::string_view Digits = "0123456789";
    constexpr char Separator = '_';

    std::string plainValue;
    std::string plainFormat;
    for (const char letter : format) {
        if (FieldLetters.find(letter) == std::string_view::npos) {
            plainFormat += Separator;
            plainValue += Separator;
            value.remove_prefix(std::min<size_t>(1, value.size()));
        } else {
            plainFormat += letter;
            const size_t digits = std::min(value.find_first_not_of(Digits), value.size());
            plainValue += value.substr(0, digits);
            value.remove_prefix(digits);
        }
    }
    const std::optional<Engine::DateTime> date = Engine::DateTime::Parse(plainValue, plainFormat);
    if (!date)
        throw std::invalid_argument("The text is no date of the format " + std::string(format));
    return *date;
}
