#pragma once

#include "engine/text/DateTime.h"
#include "foundation/EngineNames.h"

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
