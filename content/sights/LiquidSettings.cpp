/*
 * Describes the stored fields of the liquid settings. LiquidContainer reads the values for
 * disturbance and waves in its updates but surfaceTilt only at its start, while WorldEffects reads
 * the two specular angles when it is applied, so a change to the asset shows at different times.
 */
#include "content/sights/LiquidSettings.h"

#include "engine/types/TypeDescription.h"

void LiquidSettings::Describe(Engine::TypeDescription<LiquidSettings>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&LiquidSettings::disturbanceIncrease>("disturbanceIncrease")
        .Stored<&LiquidSettings::maxDisturbance>("maxDisturbance")
        .Stored<&LiquidSettings::dampingSpeed>("dampingSpeed")
        .Stored<&LiquidSettings::rotationLerpSpeed>("rotationLerpSpeed")
        .Stored<&LiquidSettings::maxWaveSpeed>("maxWaveSpeed")
        .Stored<&LiquidSettings::maxWaveMagnitude>("maxWaveMagnitude")
        .Stored<&LiquidSettings::minWaveMagnitude>("minWaveMagnitude")
        .Stored<&LiquidSettings::disturbanceIncreaseLinear>("disturbanceIncreaseLinear")
        .Stored<&LiquidSettings::surfaceTilt>("surfaceTilt")
        .Stored<&LiquidSettings::specularAngle>("specularAngle")
        .Stored<&LiquidSettings::specularPitch>("specularPitch");
}
