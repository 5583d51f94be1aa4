/*
 * Declares the controller that shows the content of a tutorial step on its view. It keeps no state
 * between steps: the view, the content and the result are passed along as arguments, so `Run` can
 * be called for step after step on the same object. The result comes back through `wasViewLost`,
 * which the caller reads once the routine is done.
 */
#pragma once

#include "fibers/EnumeratorResult.h"
#include "fibers/Routine.h"
#include "presentation/screens/IView.h"

#include <string>

namespace KorvaneModules::ViewTutorials {

class ITutorialDataProviderRegistry;
class ITutorialStep;
class ITutorialStepContent;
class ITutorialStepContentLoaderFactory;
class ITutorialViewQuery;

class ITutorialStepContentController {
public:
    virtual ~ITutorialStepContentController() = default;

    /// One step, from loading its content to unloading it. `wasViewLost`: its view went before the step was done.
    virtual Fibers::Routine Run(Ref<ITutorialStep> step, Ref<Fibers::EnumeratorResult<bool>> wasViewLost) = 0;
};

/// The routine that waits for one of its steps holds it.
class TutorialStepContentController final : public ITutorialStepContentController {
public:
    TutorialStepContentController(Ref<ITutorialViewQuery> tutorialViewQuery,
        Ref<ITutorialStepContentLoaderFactory> tutorialStepContentLoaderFactory,
        Ref<ITutorialDataProviderRegistry> tutorialDataProviderRegistry);

    Fibers::Routine Run(Ref<ITutorialStep> step, Ref<Fibers::EnumeratorResult<bool>> wasViewLost) override;

private:
    // Elements whose id has no registered provider are left as they are.
    void ProvideData(const ITutorialStepContent& content) const;
    // The arguments are taken by value, because the routine can outlive the call that creates it.
    Fibers::Routine RunElements(Handle<ITutorialStepContent> content, Handle<ViewFramework::IView> view,
        Ref<Fibers::EnumeratorResult<bool>> wasViewLost);
    bool IsShown(const Handle<ViewFramework::IView>& view) const;
    bool IsViewNameShown(const std::string& viewName) const;

    const Ref<ITutorialViewQuery> tutorialViewQuery;
    const Ref<ITutorialStepContentLoaderFactory> tutorialStepContentLoaderFactory;
    const Ref<ITutorialDataProviderRegistry> tutorialDataProviderRegistry;
};

} // namespace KorvaneModules::ViewTutorials
