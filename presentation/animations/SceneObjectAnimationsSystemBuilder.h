/*
 * Declares the animation system, a holder of the logic registry and the player factory, and the
 * builder that makes it with both set.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "presentation/animations/ISceneObjectAnimationLogic.h"
#include "presentation/animations/ISceneObjectAnimationPlayer.h"

namespace KorvaneModules::SceneObjectAnimations {

struct SceneObjectAnimationsSystem final : Foundation::ISystem {
    // A logic must be in here before an animation of its kind takes its first step, or that step
    // throws.
    Ref<ISceneObjectAnimationLogicRegistry> LogicRegistry;
    /// Its players go by frame time.
    Ref<ISceneObjectAnimationPlayerFactory> PlayerFactory;

    static void Describe(TypeDescription<SceneObjectAnimationsSystem>& type);
};

class SceneObjectAnimationsSystemBuilder final : public Foundation::ISystemBuilder {
public:
    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(SceneObjectAnimationsSystem); }

    static void Describe(TypeDescription<SceneObjectAnimationsSystemBuilder>& type);
};

} // namespace KorvaneModules::SceneObjectAnimations
