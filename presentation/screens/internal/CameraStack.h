/*
 * Declares the stack of camera layers, which gives out copies of its lists.
 */
#pragma once

#include "presentation/screens/ICameraStack.h"

namespace KorvaneModules::CameraStacking {

class CameraStack final : public ICameraStack {
public:
    Event<const CameraStackChangeDetails&>& Changed() override { return changed; }
    std::vector<Handle<Engine::Camera>> OrderedAndEnabledCameras() const override { return orderedEnabledCameras; }
    std::vector<Ref<ICameraLayer>> Layers() const override { return layers; }
    Ref<ICameraLayer> Top() const override;
    void Add(Ref<ICameraLayer> layer) override;
    void Remove(Ref<ICameraLayer> layer) override;

private:
    void Renumber(const CameraStackChangeDetails& change);

    Event<const CameraStackChangeDetails&> changed;
    // As of the last `Add` or `Remove`: a camera that is switched on or off in between doesn't
    // change it.
    std::vector<Handle<Engine::Camera>> orderedEnabledCameras;
    // By rising sort order, the top one last.
    std::vector<Ref<ICameraLayer>> layers;
};

} // namespace KorvaneModules::CameraStacking
