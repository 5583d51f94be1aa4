/*
 * Declares what picks the moment and the candidate for a tutorial that nobody asked for.
 * `TutorialRegistry` narrows the database down to candidates, `TutorialsEnabledState` collects
 * blockers and sums them up, and `TutorialAutoInvoker` brings both together with the view changes.
 */
#pragma once

#include "fibers/Fiber.h"
#include "presentation/screens/IView.h"
#include "presentation/tutorials/views/ITutorials.h"

#include <map>
#include <vector>

namespace KorvaneModules::ViewTutorials {

class ITutorialDatabase;
class ITutorialViewQuery;

class ITutorialRegistry {
public:
    virtual ~ITutorialRegistry() = default;

    /// Those that have steps and aren't completed, in the order of the database.
    virtual std::vector<Ref<TutorialDefinition>> GetTutorialsThatCanStart() const = 0;
};

class TutorialRegistry final : public ITutorialRegistry {
public:
    TutorialRegistry(Ref<ITutorialPersistence> tutorialPersistence, Ref<ITutorialDatabase> tutorialDatabase);

    std::vector<Ref<TutorialDefinition>> GetTutorialsThatCanStart() const override;

private:
    const Ref<ITutorialPersistence> tutorialPersistence;
    const Ref<ITutorialDatabase> tutorialDatabase;
};

// The reading side of the enabled state; the invoker gets this one, while blockers come in through
// `ITutorialBlockerRegistry`.
class ITutorialsEnabledStateReader {
public:
    virtual ~ITutorialsEnabledStateReader() = default;

    virtual bool IsEnabled() const = 0;
};

class TutorialsEnabledState final : public ITutorialsEnabledStateReader, public ITutorialBlockerRegistry {
public:
    bool IsEnabled() const override;
    void RegisterTutorialBlocker(Ref<ITutorialBlocker> blocker) override;

private:
    std::vector<Ref<ITutorialBlocker>> tutorialBlockers;
};

class TutorialAutoInvoker final : public ITutorialAutoInvoker {
public:
    TutorialAutoInvoker(Ref<ITutorials> tutorials, Ref<ITutorialRegistry> tutorialRegistry,
        Ref<ITutorialViewQuery> tutorialViewQuery, Ref<ITutorialsEnabledStateReader> tutorialsEnabledState);

    // Subscribes to view changes; `OnConditionsChanged` works without it, as it asks for the top
    // view itself.
    void Initialize();
    void OnConditionsChanged() override;

private:
    void OnViewChanged(const Handle<ViewFramework::IView>& topView);
    Fibers::Routine TryOnceViewsRest();
    void TryStartTutorialOnView();

    const Ref<ITutorials> tutorials;
    const Ref<ITutorialRegistry> tutorialRegistry;
    const Ref<ITutorialViewQuery> tutorialViewQuery;
    const Ref<ITutorialsEnabledStateReader> tutorialsEnabledState;
    // One subscription for each view that reports when it is ready. A view that comes to the top
    // again replaces its old entry, and entries whose handle has become null go at the next view
    // change.
    std::map<Handle<ITutorialViewReady>, Subscription> viewsReady;
    Subscription viewChanged;
    // The current wait of `TryOnceViewsRest`. Each view change ends it, so there is one at most.
    Fibers::Fiber attempt;
};

} // namespace KorvaneModules::ViewTutorials
