/*
 * Declares how a running tutorial makes itself heard. Callers see `ITutorialEvents` with its four
 * notices; behind it, definitions and steps have separate registries, so a handler signs up for
 * one kind and isn't told of the other. `TutorialViewEvents` joins the definition handlers and
 * narrows the notice down to a single view handler.
 */
#pragma once

#include "presentation/tutorials/views/ITutorialEventHandler.h"
#include "presentation/tutorials/views/TutorialDefinition.h"

namespace KorvaneModules::ViewTutorials {

class ITutorialViewQuery;

// Start and end come as separate calls, and the implementation doesn't pair them up: the caller
// has to send each end after its start.
class ITutorialEvents {
public:
    virtual ~ITutorialEvents() = default;

    virtual void TutorialStarted(const TutorialDefinition& definition) = 0;
    virtual void TutorialEnded(const TutorialDefinition& definition) = 0;
    virtual void StepStarted(const ITutorialStep& step) = 0;
    virtual void StepEnded(const ITutorialStep& step) = 0;
};

/// Tells all registered handlers.
class TutorialEvents final : public ITutorialEvents {
public:
    TutorialEvents(Ref<ITutorialEventHandlerRegistry<TutorialDefinition>> definitionHandlers,
        Ref<ITutorialEventHandlerRegistry<ITutorialStep>> stepHandlers);

    void TutorialStarted(const TutorialDefinition& definition) override;
    void TutorialEnded(const TutorialDefinition& definition) override;
    void StepStarted(const ITutorialStep& step) override;
    void StepEnded(const ITutorialStep& step) override;

private:
    const Ref<ITutorialEventHandlerRegistry<TutorialDefinition>> definitionHandlers;
    const Ref<ITutorialEventHandlerRegistry<ITutorialStep>> stepHandlers;
};

/// Tells the view event handler that a definition names.
class TutorialViewEvents final : public ITutorialEventHandler<TutorialDefinition> {
public:
    TutorialViewEvents(Ref<ITutorialViewEventHandlerRegistry> viewHandlers, Ref<ITutorialViewQuery> tutorialViewQuery);

    // Must come before `OnEnded`, which hands out the view that is stored here.
    void OnStarted(const TutorialDefinition& definition) override;
    void OnEnded(const TutorialDefinition& definition) override;

private:
    const Ref<ITutorialViewEventHandlerRegistry> viewHandlers;
    const Ref<ITutorialViewQuery> tutorialViewQuery;
    Handle<ViewFramework::IView> tutorialView; // on top when the tutorial started
};

} // namespace KorvaneModules::ViewTutorials
