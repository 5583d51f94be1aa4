#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// Makes the interface react. There is one, made by the game; without it no button reacts and every touch counts as
/// lying over the interface.
class EventSystem final : public Component {
public:
    /// None when the game has made none.
    static Handle<EventSystem> Current();

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<EventSystem>& type);
};

} // namespace Engine
