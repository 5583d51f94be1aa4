/*
 * Chooses a store launcher and hands it out inside a system. Build creates the system, asks a
 * short-lived StoreLauncherFactory for the launcher and puts it into the system's field, which
 * Describe lists under the name "storeLauncher".
 */
#include "runtime/stores/AppStoreLauncherSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "runtime/device/SystemInfoHelper.h"
#include "runtime/stores/StoreLaunchers.h"

namespace KorvaneModules::AppStoreLauncher {

StoreLauncherFactory::StoreLauncherFactory(Ref<Foundation::IConstantsProvider> constantsProvider)
    : constantsProvider(std::move(constantsProvider))
{
}

Ref<IStoreLauncher> StoreLauncherFactory::GetPlatformStoreLauncher() const
{
    // The bundle identifier doubles as the game id, because Google Play addresses its pages by
    // package name. The launcher keeps just a reference to the log category, so Instance() has to
    // give an object that outlives it.
    return MakeRef<StoreLauncherGooglePlay>(SystemInfoHelper::BundleIdentifier(), LogCategory::Instance());
}

void AppStoreLauncherSystem::Describe(TypeDescription<AppStoreLauncherSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&AppStoreLauncherSystem::storeLauncher>("storeLauncher");
}

AppStoreLauncherSystemBuilder::AppStoreLauncherSystemBuilder(Ref<Foundation::IConstantsProvider> constantsProvider)
    : constantsProvider(std::move(constantsProvider))
{
}

Ref<Foundation::ISystem> AppStoreLauncherSystemBuilder::Build()
{
    auto system = MakeRef<AppStoreLauncherSystem>();
    // The factory is gone after this line; the launcher lives on through the Ref in the system.
    system->storeLauncher = StoreLauncherFactory(constantsProvider).GetPlatformStoreLauncher();
    return system;
}

void AppStoreLauncherSystemBuilder::Describe(TypeDescription<AppStoreLauncherSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<Foundation::IConstantsProvider>("constantsProvider");
}

} // namespace KorvaneModules::AppStoreLauncher
