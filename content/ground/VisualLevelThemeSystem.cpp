/*
 * Makes the theme factory together with the composer and gives it out by its interface, so whoever
 * takes it from here shares the themes it has loaded.
 */
#include "content/ground/VisualLevelThemeSystem.h"

#include "content/ground/VisualLevelThemeFactory.h"
#include "engine/types/TypeDescription.h"

namespace Client::Quarlow {

VisualLevelThemeSystem::VisualLevelThemeSystem()
    : visualLevelThemeFactory(MakeRef<VisualLevelThemeFactory>())
{
}

void VisualLevelThemeSystem::Describe(TypeDescription<VisualLevelThemeSystem>& type)
{
    type.Is<KorvaneModules::SystemComposition::ISystemComposer>()
        .Built<>()
        .Gives<&VisualLevelThemeSystem::visualLevelThemeFactory>("visualLevelThemeFactory");
}

} // namespace Client::Quarlow
