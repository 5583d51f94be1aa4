/*
 * Registers all tuning fields of the lizards' data asset, each under its own name. Lizard reads
 * them through its `settings` when it needs them, and a new field needs its own entry here to be
 * registered.
 */
#include "content/creatures/LizardSettings.h"

#include "engine/types/TypeDescription.h"

void LizardSettings::Describe(Engine::TypeDescription<LizardSettings>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&LizardSettings::alertDistance>("alertDistance")
        .Stored<&LizardSettings::runSpeed>("runSpeed")
        .Stored<&LizardSettings::moveCurve>("moveCurve")
        .Stored<&LizardSettings::speedPenaltyPerHide>("speedPenaltyPerHide")
        .Stored<&LizardSettings::hideSeekRadius>("hideSeekRadius")
        .Stored<&LizardSettings::collectDuration>("collectDuration")
        .Stored<&LizardSettings::collectCurve>("collectCurve")
        .Stored<&LizardSettings::downCurve>("downCurve");
}
