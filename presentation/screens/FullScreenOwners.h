#pragma once

#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

namespace Client::ScreenManagement {

/// What has the whole display to itself for a while.
class IFullScreenOwner {
public:
    virtual ~IFullScreenOwner() = default;

    virtual void Entered() = 0;
    virtual void Exited() = 0;
};

class IScreenTransition {
public:
    virtual ~IScreenTransition() = default;

    virtual Fibers::Routine In() = 0;
    virtual Fibers::Routine Out() = 0;
};

/// Holds one current owner, by the rules of `Screens`, but doesn't tell when a change is over.
class IFullScreenOwners {
public:
    struct TransitionInfo {
        Ref<IFullScreenOwner> from; // none at the first change
        Ref<IFullScreenOwner> to;
    };

    virtual ~IFullScreenOwners() = default;

    virtual Ref<IFullScreenOwner> Current() const = 0;
    /// The old owner has been exited but is still `Current`.
    virtual Event<const TransitionInfo&>& Changing() = 0;
    virtual void SetDefaultTransition(Ref<IScreenTransition> transition) = 0;
    /// At once. The owner may be none.
    virtual void Change(Ref<IFullScreenOwner> owner) = 0;
    /// Without a transition, behind the default one.
    virtual Fibers::Routine ChangeWithTransition(Ref<IFullScreenOwner> owner, Ref<IScreenTransition> transition) = 0;
};

class FullScreenOwners final : public IFullScreenOwners {
public:
    Ref<IFullScreenOwner> Current() const override { return current; }
    Event<const TransitionInfo&>& Changing() override { return changing; }
    void SetDefaultTransition(Ref<IScreenTransition> transition) override { defaultTransition = std::move(transition); }
    void Change(Ref<IFullScreenOwner> owner) override;
    Fibers::Routine ChangeWithTransition(Ref<IFullScreenOwner> owner, Ref<IScreenTransition> transition) override;

private:
    Event<const TransitionInfo&> changing;
    Ref<IScreenTransition> defaultTransition;
    Ref<IFullScreenOwner> current;
};

} // namespace Client::ScreenManagement
