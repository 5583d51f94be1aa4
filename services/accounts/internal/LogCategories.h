#pragma once

#include "foundation/logging/Log.h"

namespace KorvaneModules::ExternalAccountsSynchronization::Logging {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    std::string_view CategoryName() const override { return "ExternalAccountsSynchronization"; }
};

} // namespace KorvaneModules::ExternalAccountsSynchronization::Logging

namespace KorvaneModules::ProfileSynchronization {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    std::string_view CategoryName() const override { return "ProfileSynchronization"; }
};

} // namespace KorvaneModules::ProfileSynchronization

namespace KorvaneModules::Account::Logging {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    std::string_view CategoryName() const override { return "Account"; }
};

} // namespace KorvaneModules::Account::Logging

namespace KorvaneModules::AccountModule {

using ::KorvaneModules::Account::Logging::LogCategory;

} // namespace KorvaneModules::AccountModule
