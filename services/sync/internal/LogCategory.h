#pragma once

#include "foundation/logging/Log.h"

namespace KorvaneModules::CloudSynchronization {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    static const LogCategory& Instance()
    {
        static const LogCategory instance;
        return instance;
    }
    std::string_view CategoryName() const override { return "CloudSynchronization"; }
};

} // namespace KorvaneModules::CloudSynchronization

namespace KorvaneModules::UserSynchronization {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    std::string_view CategoryName() const override { return "UserSynchronization"; }
};

} // namespace KorvaneModules::UserSynchronization
