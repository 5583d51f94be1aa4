#pragma once

#include "engine/scene/SceneObject.h"
#include "fibers/Routine.h"
#include "presentation/screens/IView.h"

#include <string>
#include <vector>

namespace KorvaneModules::ViewTutorials {

class ITutorialViewQuery;

/// What one step lays over its view. Whoever runs its routines ends them before it is destroyed.
class ITutorialStepContent {
public:
    virtual ~ITutorialStepContent() = default;

    /// All components with that role, those of inactive objects too.
    template <class T> std::vector<Handle<T>> GetTutorialElements() const
    {
        return ContentObject().FindAllBelow<T>(Engine::Search::All);
    }
    virtual Fibers::Routine WaitForStepCompletion(Ref<ITutorialViewQuery> viewQuery) = 0;
    virtual void Destroy() = 0;
    virtual Fibers::Routine WaitBeforeSetup() = 0;

protected:
    virtual SceneObject& ContentObject() const = 0;
};

/// Shows the content of one step over one view. What it hasn't unloaded goes with it.
class ITutorialStepContentLoader {
public:
    virtual ~ITutorialStepContentLoader() = default;

    /// None, with an error in the log and the view as it was, when there is no such content.
    virtual Handle<ITutorialStepContent> LoadTutorialStepContent(
        const std::string& contentName, bool hasDarkOverlay) = 0;
    virtual Fibers::Routine UnloadTutorialStepContent(Handle<ITutorialStepContent> content) = 0;
};

class ITutorialStepContentLoaderFactory {
public:
    virtual ~ITutorialStepContentLoaderFactory() = default;

    virtual Ref<ITutorialStepContentLoader> CreateTutorialStepContentLoader(Handle<ViewFramework::IView> view) = 0;
};

} // namespace KorvaneModules::ViewTutorials
