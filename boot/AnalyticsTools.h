#pragma once

#include "engine/core/Ref.h"
#include "engine/core/Subscription.h"

namespace KorvaneModules {
namespace DI {
class IDIResolver;
}
namespace KorvaneAnalyticsModule {
class EventViewController;
}
} // namespace KorvaneModules

/// What the switches of a development build ask of analytics.
struct AnalyticsSwitches {
    bool printsEvents = false;
    bool countsEvents = false;
    bool profiles = false;
    bool showsOverlay = false;
    bool showsEventViewer = false;
};

/// Runs what the game as it is composed never makes. Owned by the boot.
class AnalyticsTools {
public:
    /// From the next boot on.
    static void SetSwitches(const AnalyticsSwitches& value);
    static const AnalyticsSwitches& Switches();

    /// After the entry systems are built.
    explicit AnalyticsTools(KorvaneModules::DI::IDIResolver& resolver);

private:
    Engine::Ref<KorvaneModules::KorvaneAnalyticsModule::EventViewController> viewer;
    Engine::Subscription printing;
};
