#pragma once

#include "fibers/Routine.h"
#include "presentation/screens/IView.h"

#include <string>

// The roles that the components of a step's content may have.
namespace KorvaneModules::ViewTutorials {

class ITutorialViewQuery;

/// Names an object of the step's view.
struct TutorialViewElementPath {
    /// Every name from the view's root down, with "/" between them.
    std::string elementPath;
    /// The object is made while the game runs, so the content check doesn't look for it.
    bool isDynamicPath = false;

    /// None when the path is empty, the view is gone or it has no such object.
    Handle<SceneObject> FindIn(const Handle<ViewFramework::IView>& view) const;

    static void Describe(TypeDescription<TutorialViewElementPath>& type);
};

class ITutorialSetupElement {
public:
    virtual ~ITutorialSetupElement() = default;

    /// When the content's `waitTime` is over.
    virtual void SetupElement(Handle<ViewFramework::IView> stepView) = 0;
};

class ITutorialTeardownElement {
public:
    virtual ~ITutorialTeardownElement() = default;

    /// After the setup, however the step ends, and before its content is unloaded. The view may be gone.
    virtual void Teardown() = 0;
};

/// For the content check.
class ITutorialElementViewPath {
public:
    virtual ~ITutorialElementViewPath() = default;

    virtual const TutorialViewElementPath& ViewElementPath() const = 0;
};

/// Something that the step waits for. It counts only on the content's root.
class ITutorialCompleteStep {
public:
    virtual ~ITutorialCompleteStep() = default;

    virtual Fibers::Routine WaitForCompleteStepCondition(Ref<ITutorialViewQuery> viewQuery) = 0;
};

} // namespace KorvaneModules::ViewTutorials
