#pragma once

#include "analytics/events/EventDefinitionRepository.h"
#include "analytics/state/GlobalStateBucketRepository.h"

namespace KorvaneModules::ReflectionUtilities {
class IAssembliesScanner;
}

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Derives the definitions from the event classes and the buckets. The build runs it; the game only loads what it
/// wrote.
class EventDefinitionGenerator {
public:
    /// In order of name, those of the buckets last, and the same for the same classes. Throws, naming it, for a class
    /// that can't be sent and for a parameter of a bucket that no class declares.
    static Ref<EventDefinitionRepository> Generate(
        const ReflectionUtilities::IAssembliesScanner& scanner, const GlobalStateBucketRepository& buckets = {});
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
