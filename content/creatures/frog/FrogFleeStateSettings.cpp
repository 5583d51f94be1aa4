/*
 * Describes the stored fields of a frog's leap, each under its name as a string. FleeState reads
 * them once for the search of a target, and again in each step for height, pitch, way and scale.
 */
#include "content/creatures/frog/FrogFleeStateSettings.h"

#include "engine/types/TypeDescription.h"

namespace Client::StateMachine {

void FrogFleeStateSettings::Describe(TypeDescription<FrogFleeStateSettings>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&FrogFleeStateSettings::minSearchRadius>("minSearchRadius")
        .Stored<&FrogFleeStateSettings::maxSearchRadius>("maxSearchRadius")
        .Stored<&FrogFleeStateSettings::fleeDuration>("fleeDuration")
        .Stored<&FrogFleeStateSettings::maxFleeAngle>("maxFleeAngle")
        .Stored<&FrogFleeStateSettings::fleeYPositionCurve>("fleeYPositionCurve")
        .Stored<&FrogFleeStateSettings::fleeXRotationCurve>("fleeXRotationCurve")
        .Stored<&FrogFleeStateSettings::travelCurve>("travelCurve")
        .Stored<&FrogFleeStateSettings::travelScaleCurve>("travelScaleCurve");
}

} // namespace Client::StateMachine
