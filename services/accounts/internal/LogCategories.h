#pragma once

#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::ExternalAccountsSynchronization::Logging {

using LogCategory = KorvaneLogging::NamedLogCategory<"ExternalAccountsSynchronization">;

} // namespace KorvaneModules::ExternalAccountsSynchronization::Logging

namespace KorvaneModules::ProfileSynchronization {

using LogCategory = KorvaneLogging::NamedLogCategory<"ProfileSynchronization">;

} // namespace KorvaneModules::ProfileSynchronization

namespace KorvaneModules::Account::Logging {

using LogCategory = KorvaneLogging::NamedLogCategory<"Account">;

} // namespace KorvaneModules::Account::Logging

namespace KorvaneModules::AccountModule {

using ::KorvaneModules::Account::Logging::LogCategory;

} // namespace KorvaneModules::AccountModule
