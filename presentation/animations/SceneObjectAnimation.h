#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::SceneObjectAnimations {

/// The values of one animation. Its class is its kind, by which the logic is found.
class ISceneObjectAnimation {
public:
    virtual ~ISceneObjectAnimation() = default;
};

/// Base of the kinds. One may serve many objects.
class SceneObjectAnimation : public Component, public ISceneObjectAnimation {
public:
    static void Describe(TypeDescription<SceneObjectAnimation>& type);

protected:
    SceneObjectAnimation() = default;
};

/// An object together with the animation that is meant for it.
class ISceneObjectAnimator {
public:
    virtual ~ISceneObjectAnimator() = default;
    virtual Handle<SceneObject> Target() const = 0;
    virtual Handle<SceneObjectAnimation> Animation() const = 0;
    virtual void SetAnimation(Handle<SceneObjectAnimation> value) = 0;
};

/// Lets a template choose the animation of its object. Code hands both to a player.
class SceneObjectAnimator final : public Component, public ISceneObjectAnimator {
public:
    Handle<SceneObjectAnimation> animation;

    Handle<SceneObject> Target() const override;
    Handle<SceneObjectAnimation> Animation() const override { return animation; }
    void SetAnimation(Handle<SceneObjectAnimation> value) override { animation = value; }

    static void Describe(TypeDescription<SceneObjectAnimator>& type);
};

} // namespace KorvaneModules::SceneObjectAnimations
