#pragma once

#include "engine/core/Handle.h"
#include "engine/scene/Component.h"

namespace KorvaneModules::Quarlow {
class HolePlaneRenderer;
}

namespace _Quarlow::Code::Controllers { // NOLINT(bugprone-reserved-identifier)

/// Throws whatever falls into its trigger back over the play area.
class Catcher final : public Engine::Component {
public:
    /// Files may hold it; it has no effect.
    Engine::Handle<KorvaneModules::Quarlow::HolePlaneRenderer> planeRenderer;

    void TriggerEntered(Engine::Collider& other) override;

    static void Describe(Engine::TypeDescription<Catcher>& type);
};

} // namespace _Quarlow::Code::Controllers
