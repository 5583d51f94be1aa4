/*
 * Ties the values for floating and splashing to the names under which they are stored. It computes
 * nothing; the defaults stand in the header.
 */
#include "content/props/BouyancySettings.h"

#include "engine/render/Particles.h"
#include "engine/types/TypeDescription.h"

void BouyancySettings::Describe(Engine::TypeDescription<BouyancySettings>& type)
{
    // Only the particles may be left out, so code that splashes has to reckon with settings that
    // have none.
    type.Is<Engine::DataAsset>()
        .Stored<&BouyancySettings::angularSpring>("angularSpring")
        .Stored<&BouyancySettings::updriftBelow>("updriftBelow")
        .Stored<&BouyancySettings::angularDampening>("angularDampening")
        .Stored<&BouyancySettings::gravityCounterMeasure>("gravityCounterMeasure")
        .Stored<&BouyancySettings::defaultSubmerged>("defaultSubmerged")
        .Stored<&BouyancySettings::waterParticlesPrefab>("waterParticlesPrefab", Engine::Optional)
        .Stored<&BouyancySettings::splashThreshold>("splashThreshold")
        .Stored<&BouyancySettings::splashInterval>("splashInterval")
        .Stored<&BouyancySettings::particleSizeScale>("particleSizeScale")
        .Stored<&BouyancySettings::splashVelocityInheritance>("splashVelocityInheritance");
}
