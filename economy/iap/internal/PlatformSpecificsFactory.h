#pragma once

#include "economy/iap/IProducts.h"
#include "economy/iap/internal/IAPLogger.h"
#include "economy/iap/internal/PlatformSpecifics.h"

namespace KorvaneModules::InAppPurchase {

/// Builds the back end that talks to the platform's store.
class PlatformSpecificsFactory {
public:
    static PlatformSpecifics CreateSpecifics(const Ref<Logging::IIAPLogger>& logger, const Ref<IProducts>& products,
        const Ref<IActiveSessionId>& activeSessionId);
    static std::string GetAnalyticsIdentifier() { return "google"; }
};

} // namespace KorvaneModules::InAppPurchase
