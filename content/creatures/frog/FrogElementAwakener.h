#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Client {

/// On a trigger round a frog: wakes the things that it leaps into, so that it can knock them over.
class FrogElementAwakener final : public Component {
public:
    void TriggerEntered(Engine::Collider& other) override;

    static void Describe(TypeDescription<FrogElementAwakener>& type);
};

} // namespace Client
