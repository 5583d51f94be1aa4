#pragma once

#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest::Logging {

using LogCategory = KorvaneLogging::NamedLogCategory<"Korvane GWS Core">;

} // namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest::Logging

namespace KorvaneModules::KorvaneCloud::RequestManagement {

using GameWebServiceRequest::Logging::LogCategory;
using KorvaneLogging::Log;

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
