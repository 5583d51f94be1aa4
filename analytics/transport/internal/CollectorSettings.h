#pragma once

#include "runtime/constants/BuildConstant.h"

namespace KorvaneModules::Analytics {

/// The keys and addresses of analytics in the build's settings. Never logged.
struct CollectorSettings {
    static constexpr BuildConstant ANALYTICS_SECRET_ID = BuildConstant::FromSettings("ANALYTICS_SECRET_ID");
    static constexpr BuildConstant ANALYTICS_UPLOAD_KEY = BuildConstant::FromSettings("ANALYTICS_UPLOAD_KEY");
    static constexpr BuildConstant ANALYTICS_URL = BuildConstant::FromSettings("ANALYTICS_URL");
    static constexpr BuildConstant ANALYTICS_EU_URL = BuildConstant::FromSettings("ANALYTICS_EU_URL");
    static constexpr BuildConstant ANALYTICS_STAGING_URL = BuildConstant::FromSettings("ANALYTICS_STAGING_URL");
};

} // namespace KorvaneModules::Analytics
