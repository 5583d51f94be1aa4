/*
 * Keeps the camera layers sorted from back to front and works out the drawing order of their
 * enabled cameras. `Add` and `Remove` both end in `Renumber`, which sets up the cameras afresh and
 * raises the event last, so that listeners find the new order in place.
 */
#include "presentation/screens/internal/CameraStack.h"

#include "engine/core/Log.h"
#include "engine/core/TypeId.h"
#include "engine/render/Camera.h"

#include <algorithm>

namespace KorvaneModules::CameraStacking {

using Engine::Camera;

Ref<ICameraLayer> CameraStack::Top() const
{
    return layers.empty() ? nullptr : layers.back();
}

void CameraStack::Add(Ref<ICameraLayer> layer)
{
    const ICameraLayer& added = *layer;
    if (added.Cameras().empty())
        Engine::Log::Error("Camera Layer '{}' must expose at least one camera.", Engine::TypeName(typeid(added)));

    // The new layer goes before the first one with a greater order, and so in front of its equals.
    // Into orders 0, 0, 5 another 0 comes third, just behind the 5.
    const auto firstInFront = std::ranges::find_if(
        layers, [&](const Ref<ICameraLayer>& other) { return other->SortOrder() > added.SortOrder(); });
    layers.insert(firstInFront, layer);
    Renumber({CameraStackChangeDetails::Reason::AddedLayer, std::move(layer)});
}

void CameraStack::Remove(Ref<ICameraLayer> layer)
{
    if (const auto found = std::ranges::find(layers, layer); found != layers.end())
        layers.erase(found);
    Renumber({CameraStackChangeDetails::Reason::RemovedLayer, std::move(layer)});
}

void CameraStack::Renumber(const CameraStackChangeDetails& change)
{
    orderedEnabledCameras.clear();
    for (const Ref<ICameraLayer>& layer : layers) {
        for (const Handle<Camera>& camera : layer->Cameras()) {
            if (camera && camera->IsEnabled())
                orderedEnabledCameras.push_back(camera);
        }
    }

    for (size_t i = 0; i < orderedEnabledCameras.size(); ++i) {
        Camera& camera = *orderedEnabledCameras[i];
        const bool isBase = i == 0;
        camera.depth = static_cast<float>(i);
        // Only the rearmost camera clears the colour. The others clear depth alone, or they would
        // wipe out what has been drawn behind them.
        camera.clear = isBase ? Engine::CameraClear::ColorAndDepth : Engine::CameraClear::DepthOnly;
        camera.kind = isBase ? Engine::CameraKind::Base : Engine::CameraKind::Overlay;
        // A camera that was the base before may still list overlays. The base has index 0, so its
        // own list is emptied before the others are added to it.
        camera.overlays.clear();
        if (!isBase)
            orderedEnabledCameras.front()->overlays.emplace_back(camera);
    }
    changed.Raise(change);
}

} // namespace KorvaneModules::CameraStacking
