#pragma once

#include "foundation/logging/ILogCategory.h"

namespace KorvaneModules::CrashReporting {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    static const LogCategory& Instance()
    {
        static const LogCategory instance;
        return instance;
    }
    std::string_view CategoryName() const override { return "CrashReporting"; }
};

} // namespace KorvaneModules::CrashReporting

namespace KorvaneModules::CrashSdk {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    static const LogCategory& Instance()
    {
        static const LogCategory instance;
        return instance;
    }
    std::string_view CategoryName() const override { return "CrashSdk"; }
};

} // namespace KorvaneModules::CrashSdk
