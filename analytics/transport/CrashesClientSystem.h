/*
 * Provides a crash service that always answers no, and the system that holds it.
 */
#pragma once

#include "analytics/transport/ICrashService.h"
#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

namespace Client::Crashes {

/// Crashes have their own reports; analytics hears of none.
class MockCrashService final : public KorvaneModules::Analytics::ICrashService {
public:
    // With this answer the analytics builder logs no GameCrashedLastSessionEvent.
    bool DidCrashInLastSession() const override { return false; }
};

struct CrashesClientSystem final : KorvaneModules::SystemComposition::ISystemComposer {
    // Made along with the system, so it is there without a build step.
    Ref<KorvaneModules::Analytics::ICrashService> crashService = MakeRef<MockCrashService>();

    static void Describe(TypeDescription<CrashesClientSystem>& type);
};

} // namespace Client::Crashes
