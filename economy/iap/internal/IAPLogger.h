/*
 * Puts the module's messages into the common log under the category "IAP", behind an interface
 * that lets its users take another logger.
 */
#pragma once

#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"

#include <string>

namespace KorvaneModules::InAppPurchase::Logging {

using InAppPurchaseCategory = KorvaneLogging::NamedLogCategory<"IAP">;

/// What goes on between the game and the store. Transaction ids may go there, receipts never.
class IIAPLogger {
public:
    virtual ~IIAPLogger() = default;

    // Takes finished text: the caller has built the string even where the level is turned off.
    virtual void Log(const std::string& message) = 0;
    virtual void Error(const std::string& message) = 0;
    virtual void Warning(const std::string& message) = 0;
};

class IAPLogger final : public IIAPLogger {
public:
    void Log(const std::string& message) override
    {
        // Plain messages go out at debug level, below the warnings and errors of the other two
        // methods.
        KorvaneLogging::Log::Debug(InAppPurchaseCategory(), [&] { return message; });
    }
    void Error(const std::string& message) override
    {
        KorvaneLogging::Log::Error(InAppPurchaseCategory(), [&] { return message; });
    }
    void Warning(const std::string& message) override
    {
        KorvaneLogging::Log::Warning(InAppPurchaseCategory(), [&] { return message; });
    }
};

} // namespace KorvaneModules::InAppPurchase::Logging
