#pragma once

#include "engine/core/DateTime.h"
#include "foundation/EngineNames.h"

#include <string_view>

namespace KorvaneModules::RuntimeTools {

/// The clock of all services. Any thread may ask.
class IKorvaneDateTime {
public:
    virtual ~IKorvaneDateTime() = default;
    virtual Engine::DateTime UtcNow() const = 0;

    static void Describe(Engine::TypeDescription<IKorvaneDateTime>&) { }
};

class KorvaneDateTime final : public IKorvaneDateTime {
public:
    Engine::DateTime UtcNow() const override { return Engine::DateTime::UtcNow(); }

    static void Describe(TypeDescription<KorvaneDateTime>& type);
};

} // namespace KorvaneModules::RuntimeTools

class DateHelper {
public:
    /// Reads a date whatever stands between its numbers: older versions wrote the separators of the player's country.
    /// A field takes all digits up to the next separator. Throws `std::invalid_argument` when it is no such date.
    static Engine::DateTime ParseDateTimeCultureSafe(std::string_view value, std::string_view format);
};
