/*
 * Builds the system that tells the time since the first install, from a clock and three signed
 * player preferences.
 */
#include "services/cloud/InstallTimeTrackingSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/cloud/internal/InstallTime.h"

namespace KorvaneModules::InstallTimeTracking {

void InstallTimeTrackingSystem::Describe(TypeDescription<InstallTimeTrackingSystem>& type)
{
    type.Is<Foundation::ISystem>().Gives<&InstallTimeTrackingSystem::installTime>("installTime");
}

Ref<Foundation::ISystem> InstallTimeTrackingSystemBuilder::Build()
{
    // The three stores differ only in their key, so one helper makes them.
    const auto store = [](const char* key) -> InstallTime::Store {
        return MakeRef<KorvanePrefs::PlayerPrefsSignedString>("", key);
    };
    const auto system = MakeRef<InstallTimeTrackingSystem>();
    // The first store is passed by itself, the two with other prefixes as a list. A renamed key
    // would no longer lead to what devices have saved under the old one.
    system->installTime =
        MakeRef<InstallTime>(MakeRef<RuntimeTools::KorvaneDateTime>(), store("InstallTimeTrackingFirstInstallTime"),
            std::vector{store("FeatureManagerFirstInstallTime"), store("AdProviderManagerFirstInstallTime")});
    return system;
}

void InstallTimeTrackingSystemBuilder::Describe(TypeDescription<InstallTimeTrackingSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::InstallTimeTracking
