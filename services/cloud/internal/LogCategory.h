#pragma once

#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::InstallIdentification {

using LogCategory = KorvaneLogging::NamedLogCategory<"install-id">;

} // namespace KorvaneModules::InstallIdentification

namespace KorvaneModules::InstallTimeTracking {

using LogCategory = KorvaneLogging::NamedLogCategory<"InstallTimeTracking">;

} // namespace KorvaneModules::InstallTimeTracking

namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest::Logging {

using LogCategory = KorvaneLogging::NamedLogCategory<"Korvane GWS Core">;

} // namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest::Logging

namespace KorvaneModules::KorvaneCloud::RequestManagement {

using GameWebServiceRequest::Logging::LogCategory;
using KorvaneLogging::Log;

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
