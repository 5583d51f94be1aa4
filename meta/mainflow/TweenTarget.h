#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <cstdint>

namespace Client {

namespace Quarlow {
class InventoryShopWidget;
}

/// What a timeline's `TweenTrack` drives: a widget that counts from one amount to another.
class TweenTarget final : public Component {
public:
    Handle<Quarlow::InventoryShopWidget> widget;

    const Handle<Quarlow::InventoryShopWidget>& Widget() const { return widget; }
    /// Shows the first at once.
    void SetStartAndEndValues(int32_t start, int32_t end);
    /// From 0, the start, to 1, the end.
    void SetLerpValue(float lerpValue);

    static void Describe(TypeDescription<TweenTarget>& type);

private:
    int32_t startValue = 0;
    int32_t endValue = 0;
};

} // namespace Client
