#pragma once

#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

#include <string>

namespace KorvaneModules::InAppPurchase::Logging {

using InAppPurchaseCategory = KorvaneLogging::NamedLogCategory<"IAP">;

/// The package's channel in the log. Transaction ids may go there, receipts never.
class IAPLogger {
public:
    static void Log(const std::string& message)
    {
        KorvaneLogging::Log::Debug(InAppPurchaseCategory(), [&] { return message; });
    }
    static void Info(const std::string& message)
    {
        KorvaneLogging::Log::Info(InAppPurchaseCategory(), [&] { return message; });
    }
    static void Warning(const std::string& message)
    {
        KorvaneLogging::Log::Warning(InAppPurchaseCategory(), [&] { return message; });
    }
    static void Error(const std::string& message)
    {
        KorvaneLogging::Log::Error(InAppPurchaseCategory(), [&] { return message; });
    }
};

} // namespace KorvaneModules::InAppPurchase::Logging
