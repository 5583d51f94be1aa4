/*
 * Builds the system that hands out the install id: an InstallId over a JSON object that is kept in
 * a signed player preference.
 */
#include "services/cloud/InstallIdSystemBuilder.h"

#include "engine/types/TypeDescription.h"
#include "runtime/preferences/PlayerPrefsStrings.h"
#include "services/cloud/internal/InstallId.h"

namespace KorvaneModules::InstallIdentification {

using namespace KorvanePrefs;

void InstallIdSystem::Describe(TypeDescription<InstallIdSystem>& type)
{
    // The same type and name stand in the Describe of KorvaneGwsCoreSystemBuilder, which takes the
    // install id as a constructor argument.
    type.Is<Foundation::ISystem>().Gives<&InstallIdSystem::installId>("installId");
}

Ref<Foundation::ISystem> InstallIdSystemBuilder::Build()
{
    const auto system = MakeRef<InstallIdSystem>();
    system->installId = MakeRef<InstallId>(MakeRef<LocalStorageJSONObject<PersistedInstallId>>(
        MakeRef<PlayerPrefsSignedString>("installId", "persistedInstallId")));
    return system;
}

void InstallIdSystemBuilder::Describe(TypeDescription<InstallIdSystemBuilder>& type)
{
    type.Is<Foundation::ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::InstallIdentification
