#pragma once

#include "foundation/logging/Log.h"

namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest::Logging {

class LogCategory final : public KorvaneLogging::ILogCategory {
public:
    static const LogCategory& Instance()
    {
        static const LogCategory instance;
        return instance;
    }
    std::string_view CategoryName() const override { return "Korvane GWS Core"; }
};

} // namespace KorvaneModules::KorvaneCloud::GameWebServiceRequest::Logging

namespace KorvaneModules::KorvaneCloud::RequestManagement {

using GameWebServiceRequest::Logging::LogCategory;
using KorvaneLogging::Log;

} // namespace KorvaneModules::KorvaneCloud::RequestManagement
