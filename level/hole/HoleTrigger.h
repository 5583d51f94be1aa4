#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Client::Quarlow {

/// Sits on a trigger round the hole, wider than that which pulls, and wakes what comes near.
class HoleTrigger final : public Component {
public:
    void TriggerEntered(Engine::Collider& other) override;

    static void Describe(TypeDescription<HoleTrigger>& type);
};

} // namespace Client::Quarlow
