/*
 * Builds the animation system: a registry that finds a logic by the type of an animation, and a
 * factory whose players look into that same registry. As it is shared and not copied, a logic
 * registered after a player was made is found by that player too.
 */
#include "presentation/animations/SceneObjectAnimationsSystemBuilder.h"

#include "engine/core/Clock.h"
#include "engine/types/TypeDescription.h"
#include "presentation/animations/SceneObjectAnimation.h"
#include "presentation/animations/SceneObjectAnimationPlayer.h"

#include <fmt/format.h>
#include <stdexcept>

namespace KorvaneModules::SceneObjectAnimations {

namespace {

class SceneObjectAnimationLogicRegistry final : public ISceneObjectAnimationLogicRegistry {
public:
    void RegisterLogic(Ref<ISceneObjectAnimationLogic> logic) override
    {
        // The first logic for a type stays: a second one throws instead of replacing it.
        if (!logics.TryAdd(logic->AnimationType(), logic)) {
            throw std::invalid_argument(fmt::format("Animation logic is already registered for action type {0}.",
                Engine::SimpleTypeName(logic->AnimationType())));
        }
    }

    Ref<ISceneObjectAnimationLogic> GetLogicForAnimation(const ISceneObjectAnimation& animation) const override
    {
        // Through the reference, typeid gives the type of the object itself. The match is exact,
        // so an animation derived from a registered kind needs a logic of its own.
        if (const Ref<ISceneObjectAnimationLogic>* const logic = logics.Find(typeid(animation)))
            return *logic;
        throw std::out_of_range(fmt::format(
            "No animator logic is registered for animation type {0}. Did you forget to register it at boot?",
            Engine::SimpleTypeName(typeid(animation))));
    }

private:
    OrderedMap<Engine::TypeId, Ref<ISceneObjectAnimationLogic>> logics;
};

class SceneObjectAnimationPlayerFactory final : public ISceneObjectAnimationPlayerFactory {
public:
    SceneObjectAnimationPlayerFactory(
        Ref<ISceneObjectAnimationLogicRegistry> registry, std::function<float()> deltaTime)
        : registry(std::move(registry))
        , deltaTime(std::move(deltaTime))
    {
    }

    Ref<ISceneObjectAnimationPlayer> CreatePlayer() override
    {
        // Each call makes a new player with its own running animations; only the registry and the
        // source of time are shared.
        return MakeRef<SceneObjectAnimationPlayer>(registry, deltaTime);
    }

private:
    const Ref<ISceneObjectAnimationLogicRegistry> registry;
    const std::function<float()> deltaTime;
};

} // namespace

void SceneObjectAnimationsSystem::Describe(TypeDescription<SceneObjectAnimationsSystem>& type)
{
    type.Is<ISystem>()
        .Gives<&SceneObjectAnimationsSystem::LogicRegistry>("LogicRegistry")
        .Gives<&SceneObjectAnimationsSystem::PlayerFactory>("PlayerFactory");
}

Ref<Foundation::ISystem> SceneObjectAnimationsSystemBuilder::Build()
{
    auto system = MakeRef<SceneObjectAnimationsSystem>();
    system->LogicRegistry = MakeRef<SceneObjectAnimationLogicRegistry>();
    // Needs LogicRegistry to be set already. The lambda asks the clock at each call, so players
    // get the time of the current frame and not that of the build.
    system->PlayerFactory =
        MakeRef<SceneObjectAnimationPlayerFactory>(system->LogicRegistry, [] { return Engine::Clock::FrameTime(); });
    return system;
}

void SceneObjectAnimationsSystemBuilder::Describe(TypeDescription<SceneObjectAnimationsSystemBuilder>& type)
{
    type.Is<ISystemBuilder>().Built<>();
}

} // namespace KorvaneModules::SceneObjectAnimations
