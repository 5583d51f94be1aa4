#pragma once

#include "engine/scene/Component.h"

namespace _Quarlow::Code::Controllers { // NOLINT(bugprone-reserved-identifier)

/// Throws whatever falls into its trigger back over the play area.
class Catcher final : public Engine::Component {
public:
    void TriggerEntered(Engine::Collider& other) override;

    static void Describe(Engine::TypeDescription<Catcher>& type);
};

} // namespace _Quarlow::Code::Controllers
