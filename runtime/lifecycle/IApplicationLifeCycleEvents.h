#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::ApplicationLifeCycle {

/// Tells every system when the start is over and when the player comes back. Main thread only.
class IApplicationLifeCycleEvents {
public:
    virtual ~IApplicationLifeCycleEvents() = default;

    /// Each return to the foreground after the boot.
    virtual Event<>& ApplicationWillEnterForeground() = 0;
    /// Once in a run.
    virtual Event<>& BootCompleted() = 0;
    /// Called by the boot.
    virtual void BootWasCompleted() = 0;
    /// False when the last run crashed, was killed or hung before its boot was completed, and at the first run ever. A
    /// player who only closed the game while it started doesn't count.
    virtual bool DidCompleteBootstrappingPreviousSession() const = 0;

    static void Describe(TypeDescription<IApplicationLifeCycleEvents>&) { }
};

} // namespace KorvaneModules::ApplicationLifeCycle

namespace KorvaneModules::Foundation {

/// The name under which older packages ask for it.
class [[deprecated("Use IApplicationLifeCycleEvents from the KorvaneModules.ApplicationLifeCycle namespace "
                   "instead")]] IApplicationLifeCycleEvents : public ApplicationLifeCycle::IApplicationLifeCycleEvents {
public:
    static void Describe(TypeDescription<IApplicationLifeCycleEvents>& type);
};

} // namespace KorvaneModules::Foundation
