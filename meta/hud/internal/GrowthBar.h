#pragma once

#include "engine/scene/Component.h"
#include "meta/hud/internal/HudNames.h"

namespace KorvaneModules::Quarlow {
class IHoleSizeProgression;
}

namespace Client::Quarlow {

/// The hole's size, and how far it is on the way to the next.
class GrowthBar final : public Component {
public:
    Handle<Image> fill;
    Handle<TextLabel> label;

    /// The progression has to outlive the view.
    void Initialize(const KorvaneModules::Quarlow::IHoleSizeProgression& holeSizeProgression);

    void LateUpdate() override;

    static void Describe(TypeDescription<GrowthBar>& type);

private:
    const KorvaneModules::Quarlow::IHoleSizeProgression* progression = nullptr;
    int sizeShown = 0;
};

} // namespace Client::Quarlow
