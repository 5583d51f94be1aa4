#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "meta/hud/internal/HudNames.h"

#include <string>

namespace Client {

/// A special item of the collection event, and how many of it have landed here.
class CollectionEvenLevelCollectionPanelEntry final : public Component {
public:
    Handle<Engine::TextureImage> image;
    /// Hidden until the first one has landed.
    Handle<Engine::TextLabel> amountCollectedLabel;
    /// The image's scale over the time of a pop, from 0 to 1.
    Engine::Curve scaleCurve;

    void Initialize(std::string elementId, Ref<Engine::Texture> thumbnail);
    void IncrementAmountCollected();

    const std::string& Id() const { return id; }
    Engine::TextureImage& Image() const { return *image; }

    void Update() override { fiber.Step(); }

    static void Describe(TypeDescription<CollectionEvenLevelCollectionPanelEntry>& type);

private:
    Fibers::Routine Pop();

    std::string id;
    int amountCollected = 0;
    Fibers::Fiber fiber{Fibers::FiberBucket::Manual};
};

} // namespace Client
