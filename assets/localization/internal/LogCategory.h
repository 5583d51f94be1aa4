#pragma once

#include "foundation/logging/ILogCategory.h"

namespace KorvaneModules::Localization {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    static const LogCategory& Instance()
    {
        static const LogCategory instance;
        return instance;
    }
    std::string_view CategoryName() const override { return "Localization"; }
};

} // namespace KorvaneModules::Localization
