/*
 * Describes the crash system as a composer that is built from nothing and gives out its crash
 * service.
 */
#include "analytics/transport/CrashesClientSystem.h"

#include "engine/types/TypeDescription.h"

namespace Client::Crashes {

void CrashesClientSystem::Describe(TypeDescription<CrashesClientSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>().Built<>().Gives<&CrashesClientSystem::crashService>(
        "crashService");
}

} // namespace Client::Crashes
