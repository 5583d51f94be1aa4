/*
 * Composes the object that runs boosters and the holder of the boosters selected before a level,
 * and offers both to other systems by interface.
 */
#include "level/boosters/BoosterSystem.h"

#include "engine/types/TypeDescription.h"
#include "level/boosters/Boosters.h"
#include "level/boosters/SelectedPreGameBoosters.h"

namespace KorvaneModules::Quarlow {

// The provider is needed only during this call: Boosters takes over its list and keeps no
// reference to it.
BoosterSystem::BoosterSystem(const Ref<IBoosterProvider>& boosterProvider)
    : boosters(MakeRef<Boosters>(*boosterProvider))
    , selectedPreGameBoosters(MakeRef<::Client::SelectedPreGameBoosters>())
{
}

void BoosterSystem::Describe(TypeDescription<BoosterSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<IBoosterProvider>("boosterProvider")
        .Gives<&BoosterSystem::boosters>("boosters")
        .Gives<&BoosterSystem::selectedPreGameBoosters>("selectedPreGameBoosters");
}

} // namespace KorvaneModules::Quarlow
