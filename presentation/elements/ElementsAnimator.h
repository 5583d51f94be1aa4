#pragma once

#include "engine/scene/Component.h"
#include "fibers/Fiber.h"

#include <string>

namespace ViewElements {

// Marks by which an editor offers the known ids. They change nothing in play.
struct ElementIdAttribute { }; // on a field that holds one
struct ElementIdsAttribute { }; // on a class whose constants they are

/// How one element of a view comes and goes. Its routines are not stepped any more once it is destroyed.
class BaseElementAnimation : public Engine::Component {
public:
    /// Seconds.
    float duration = 0.0f;

    /// Whether the element takes part. One that doesn't stays as it is.
    virtual bool IsActive() const = 0;
    virtual Fibers::Routine AnimateIn() = 0;
    virtual Fibers::Routine AnimateOut() = 0;
    // Put the element at once into the pose in which `AnimateIn` or `AnimateOut` would leave it.
    virtual void SetInstantIn() = 0;
    virtual void SetInstantOut() = 0;

    static void Describe(Engine::TypeDescription<BaseElementAnimation>& type);
};

/// Gives an element its id, and runs its animation.
class ElementsAnimator final : public Engine::Component {
public:
    std::string elementId;
    Engine::Handle<BaseElementAnimation> elementAnimation;

    const std::string& ElementId() const { return elementId; }
    bool IsActive() const { return elementAnimation && elementAnimation->IsActive(); }

    // From its next update on. While one of them is under way both are ignored.
    void AnimateIn();
    void AnimateOut();
    // For the caller's own fiber.
    Fibers::Routine RunAnimateIn() const;
    Fibers::Routine RunAnimateOut() const;
    void InstantIn() { elementAnimation->SetInstantIn(); }
    void InstantOut() { elementAnimation->SetInstantOut(); }

    void Update() override { fiber.Step(); }

    static void Describe(Engine::TypeDescription<ElementsAnimator>& type);

private:
    Fibers::Fiber fiber{Fibers::FiberBucket::Manual};
};

/// A place in a view where code attaches objects.
class ElementsPivot final : public Engine::Component {
public:
    std::string elementId;
    Engine::Handle<Engine::Transform> pivot;

    const std::string& ElementId() const { return elementId; }
    const Engine::Handle<Engine::Transform>& Pivot() const { return pivot; }

    static void Describe(Engine::TypeDescription<ElementsPivot>& type);
};

} // namespace ViewElements
