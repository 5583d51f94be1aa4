#pragma once

#include "foundation/logging/ILogCategory.h"

namespace Fibers::Logging {

class LogCategory final : public KorvaneModules::KorvaneLogging::ILogCategory {
public:
    static const LogCategory& Instance()
    {
        static const LogCategory instance;
        return instance;
    }
    std::string_view CategoryName() const override { return "Fibers"; }
};

} // namespace Fibers::Logging
