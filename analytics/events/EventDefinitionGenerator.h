#pragma once

#include "analytics/events/EventDefinitionRepository.h"

namespace KorvaneModules::ReflectionUtilities {
class IAssembliesScanner;
}

namespace KorvaneModules::KorvaneAnalyticsModule {

/// Derives the definitions from the event classes. The build runs it; the game only loads what it wrote.
class EventDefinitionGenerator {
public:
    /// In order of name, and the same for the same classes. Throws, naming the class, for one that can't be sent.
    static Ref<EventDefinitionRepository> Generate(const ReflectionUtilities::IAssembliesScanner& scanner);
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
