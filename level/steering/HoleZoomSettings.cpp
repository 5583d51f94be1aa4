/*
 * Looks up the camera distance for a size level and describes the settings asset and its enum to
 * the type system. CameraController reads the distance, delay, duration and curve from it.
 */
#include "level/steering/HoleZoomSettings.h"

#include "engine/types/TypeDescription.h"
#include "level/hole/SizeLevelTable.h"

namespace Client::Quarlow {

// The names are texts apart from the C++ identifiers, so renaming an enumerator doesn't change
// them by itself.
void Describe(TypeDescription<StartZoomType>& type)
{
    type.Value(StartZoomType::ZoomInOnMovement, "ZoomInOnMovement")
        .Value(StartZoomType::ZoomInImmediately, "ZoomInImmediately");
}

// Levels count from 1, so level 1 means the first entry. The field's name goes along to the shared
// lookup.
float HoleZoomSettings::GetZoomForLevel(int level) const
{
    return AtSizeLevel(zoomLevels, level, "zoomLevels");
}

// A new field needs its own line here to be stored under a name.
void HoleZoomSettings::Describe(TypeDescription<HoleZoomSettings>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&HoleZoomSettings::zoomLevels>("zoomLevels")
        .Stored<&HoleZoomSettings::zoomOutDelay>("zoomOutDelay")
        .Stored<&HoleZoomSettings::zoomDuration>("zoomDuration")
        .Stored<&HoleZoomSettings::zoomOutCurve>("zoomOutCurve")
        .Stored<&HoleZoomSettings::ignoreStartZoom>("ignoreStartZoom")
        .Stored<&HoleZoomSettings::startZoomType>("startZoomType")
        .Stored<&HoleZoomSettings::addedZoomValue>("addedZoomValue")
        .Stored<&HoleZoomSettings::zoomInDuration>("zoomInDuration")
        .Stored<&HoleZoomSettings::zoomInCurve>("zoomInCurve");
}

} // namespace Client::Quarlow
