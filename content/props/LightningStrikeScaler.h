#pragma once

#include "engine/scene/Component.h"

/// Keeps a bolt as long as its parent is wide.
class LightningStrikeScaler final : public Engine::Component {
public:
    void Update() override;

    static void Describe(Engine::TypeDescription<LightningStrikeScaler>& type);
};
