#pragma once

#include "analytics/external/AttributionSystemComposer.h"

namespace KorvaneModules::Attribution {

/// They invent revenue, so only development builds list them.
class AttributionConsoleCommands {
public:
    /// What `LogConfiguration` shows. It isn't kept alive from here.
    static void SetConfig(const Ref<AttributionConfig>& config);

    static void LogConfiguration();
    static void SendEvent();
    static void SendEventWithProperty();
    static void EmulatePurchase();
    static void EmulatePurchase2();
    static void EmulateAdRevenue();

    static void Describe(TypeDescription<AttributionConsoleCommands>& type);
};

} // namespace KorvaneModules::Attribution
