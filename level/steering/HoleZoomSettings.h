#pragma once

#include "engine/math/Curve.h"
#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

#include <vector>

namespace Client::Quarlow {

enum class StartZoomType {
    ZoomInOnMovement = 0,
    ZoomInImmediately = 1,
};
void Describe(TypeDescription<StartZoomType>& type);

/// How far the camera is from the hole. Times in seconds.
class HoleZoomSettings final : public Engine::DataAsset {
public:
    /// At size level 1, 2, ...; at least one.
    std::vector<float> zoomLevels;
    // From one level to the next.
    float zoomOutDelay = 0.1f;
    float zoomDuration = 0.6f;
    Engine::Curve zoomOutCurve = Engine::Curve::EaseInOut(0.0f, 0.0f, 1.0f, 1.0f);

    // A level begins further away and comes nearer.
    bool ignoreStartZoom = false;
    StartZoomType startZoomType = StartZoomType::ZoomInOnMovement;
    float addedZoomValue = 6.0f;
    float zoomInDuration = 0.8f;
    Engine::Curve zoomInCurve = Engine::Curve::EaseInOut(0.0f, 0.0f, 1.0f, 1.0f);

    const std::vector<float>& ZoomLevels() const { return zoomLevels; }
    float ZoomOutDelay() const { return zoomOutDelay; }
    float ZoomDuration() const { return zoomDuration; }
    const Engine::Curve& ZoomOutCurve() const { return zoomOutCurve; }
    bool IgnoreStartZoom() const { return ignoreStartZoom; }
    StartZoomType GetStartZoomType() const { return startZoomType; }
    float AddedZoomValue() const { return addedZoomValue; }
    float ZoomInDuration() const { return zoomInDuration; }
    const Engine::Curve& ZoomInCurve() const { return zoomInCurve; }

    float MinZoomLevel() const { return zoomLevels.empty() ? 0.0f : zoomLevels.front(); }
    float GetZoomForLevel(int level) const;

    static void Describe(TypeDescription<HoleZoomSettings>& type);
};

} // namespace Client::Quarlow
