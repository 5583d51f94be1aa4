#pragma once

#include "foundation/EngineNames.h"

#include <cstdint>
#include <limits>
#include <vector>

namespace Engine {
class Camera;
}

namespace KorvaneModules::CameraStacking {

/// The cameras of one thing on the screen: a view, or the world of a level.
class ICameraLayer {
public:
    static constexpr int32_t DEFAULT_SORT_ORDER = 0;
    static constexpr int32_t TOPMOST_SORT_ORDER = std::numeric_limits<int32_t>::max();

    virtual ~ICameraLayer() = default;

    /// At least one, from the back to the front.
    virtual std::vector<Handle<Engine::Camera>> Cameras() const = 0;
    /// Higher is drawn in front.
    virtual int32_t SortOrder() const = 0;
};

struct CameraStackChangeDetails {
    enum class Reason { Default = 0, AddedLayer = 1, RemovedLayer = 2 };

    Reason reason = Reason::Default;
    Ref<ICameraLayer> layer;
};

/// Says what is drawn over what. With each change it numbers the enabled cameras of all layers from the back, and only
/// the first one clears the picture.
class ICameraStack {
public:
    virtual ~ICameraStack() = default;

    /// A handler may itself add and remove layers.
    virtual Event<const CameraStackChangeDetails&>& Changed() = 0;
    /// As of the last change.
    virtual std::vector<Handle<Engine::Camera>> OrderedAndEnabledCameras() const = 0;
    /// From the back to the front.
    virtual std::vector<Ref<ICameraLayer>> Layers() const = 0;
    /// None while the stack is empty.
    virtual Ref<ICameraLayer> Top() const = 0;
    /// In front of all layers of the same or a lower sort order.
    virtual void Add(Ref<ICameraLayer> layer) = 0;
    virtual void Remove(Ref<ICameraLayer> layer) = 0;
};

} // namespace KorvaneModules::CameraStacking
