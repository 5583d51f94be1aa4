/*
 * Builds the content loader from a configuration and the background task runner from a pause
 * control, then describes both to the type system as what this composer gives.
 */
#include "assets/loading/SystemContentLoaderSystemComposer.h"

#include "assets/loading/internal/BackgroundTaskRunner.h"
#include "assets/loading/internal/SystemContentLoader.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::SystemContentLoader {

SystemContentLoaderSystemComposer::SystemContentLoaderSystemComposer(
    const Ref<ISystemContentLoaderConfiguration>& configuration, const Ref<IBackgroundTaskControl>& control)
    : systemContentLoader(MakeRef<SystemContentLoader>(configuration))
    , backgroundTaskRunner(MakeRef<BackgroundTaskRunner>(control))
{
}

void SystemContentLoaderSystemComposer::Describe(TypeDescription<SystemContentLoaderSystemComposer>& type)
{
    // The names stand in the order of the constructor's parameters, and the types with them. A
    // parameter added there has to be added here too.
    type.Is<SystemComposition::ISystemComposer>()
        .Built<ISystemContentLoaderConfiguration, IBackgroundTaskControl>("configuration", "control")
        .Gives<&SystemContentLoaderSystemComposer::systemContentLoader>("systemContentLoader")
        .Gives<&SystemContentLoaderSystemComposer::backgroundTaskRunner>("backgroundTaskRunner");
}

} // namespace KorvaneModules::SystemContentLoader
