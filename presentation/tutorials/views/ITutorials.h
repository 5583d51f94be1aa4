#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::ViewTutorials {

class ITutorialCondition;
class TutorialDefinition;

/// The tutorials over views, of which one runs at a time. They start by themselves when their view comes to the front.
class ITutorials {
public:
    virtual ~ITutorials() = default;

    /// None while none runs.
    virtual Ref<TutorialDefinition> RunningTutorial() const = 0;
    /// If it can run, its first step lies over the view on return.
    virtual void TryToRunTutorialDefinition(Ref<TutorialDefinition> definition) = 0;
    /// `condition` is the definition's if it came to asking that, else none. Throws for an unknown condition.
    virtual bool CanRunTutorialDefinition(
        const TutorialDefinition& definition, Ref<ITutorialCondition>& condition) const = 0;
};

/// Once the views rest after a change, starts the first tutorial that can run.
class ITutorialAutoInvoker {
public:
    virtual ~ITutorialAutoInvoker() = default;

    /// Looks again. For whoever makes a tutorial's condition come true while its view is already in front.
    virtual void OnConditionsChanged() = 0;
};

class ITutorialPersistence {
public:
    virtual ~ITutorialPersistence() = default;

    virtual bool HasCompletedTutorial(const std::string& persistId) const = 0;
    // Both save the player's settings.
    virtual void AddCompletedTutorial(const std::string& persistId) = 0;
    virtual void RemoveCompletedTutorial(const std::string& persistId) = 0;
};

/// Keeps tutorials from starting by themselves; it is asked at each change of views.
class ITutorialBlocker {
public:
    virtual ~ITutorialBlocker() = default;

    virtual bool ShouldBlockTutorials() const = 0;
};

class ITutorialBlockerRegistry {
public:
    virtual ~ITutorialBlockerRegistry() = default;

    virtual void RegisterTutorialBlocker(Ref<ITutorialBlocker> blocker) = 0;
};

/// A view over which no tutorial starts until it says so.
class ITutorialViewReady {
public:
    virtual ~ITutorialViewReady() = default;

    virtual Event<>& OnViewReady() = 0;
    /// Raises `OnViewReady`.
    virtual void ViewIsReadyForTutorial() = 0;
};

} // namespace KorvaneModules::ViewTutorials
