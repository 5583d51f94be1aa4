/*
 * Passes the start and end of tutorials and steps on to handlers. `TutorialEvents` tells each
 * handler in the matching registry, one after another. `TutorialViewEvents` is itself such a
 * handler for definitions and passes the notice to the one view handler whose id the definition
 * holds.
 */
#include "presentation/tutorials/views/internal/TutorialEvents.h"

#include "presentation/tutorials/views/ITutorialViewQuery.h"

#include <utility>

namespace KorvaneModules::ViewTutorials {

TutorialEvents::TutorialEvents(Ref<ITutorialEventHandlerRegistry<TutorialDefinition>> definitionHandlers,
    Ref<ITutorialEventHandlerRegistry<ITutorialStep>> stepHandlers)
    : definitionHandlers(std::move(definitionHandlers))
    , stepHandlers(std::move(stepHandlers))
{
}

void TutorialEvents::TutorialStarted(const TutorialDefinition& definition)
{
    for (const auto& handler : definitionHandlers->GetRegisteredTutorialEventHandlers())
        handler->OnStarted(definition);
}

void TutorialEvents::TutorialEnded(const TutorialDefinition& definition)
{
    for (const auto& handler : definitionHandlers->GetRegisteredTutorialEventHandlers())
        handler->OnEnded(definition);
}

void TutorialEvents::StepStarted(const ITutorialStep& step)
{
    for (const auto& handler : stepHandlers->GetRegisteredTutorialEventHandlers())
        handler->OnStarted(step);
}

void TutorialEvents::StepEnded(const ITutorialStep& step)
{
    for (const auto& handler : stepHandlers->GetRegisteredTutorialEventHandlers())
        handler->OnEnded(step);
}

TutorialViewEvents::TutorialViewEvents(
    Ref<ITutorialViewEventHandlerRegistry> viewHandlers, Ref<ITutorialViewQuery> tutorialViewQuery)
    : viewHandlers(std::move(viewHandlers))
    , tutorialViewQuery(std::move(tutorialViewQuery))
{
}

void TutorialViewEvents::OnStarted(const TutorialDefinition& definition)
{
    // Remembered even when no handler is found, and handed out again by `OnEnded`, because another
    // view may be on top by then. There is room for one view, so a second start before the end
    // would replace it.
    tutorialView = tutorialViewQuery->TopView();
    if (const auto handler = viewHandlers->GetEventHandlerById(definition.tutorialEventsId))
        handler->OnTutorialStarted(tutorialView);
}

void TutorialViewEvents::OnEnded(const TutorialDefinition& definition)
{
    // Looked up again and not kept from the start. A definition whose id has no handler is passed
    // over quietly.
    if (const auto handler = viewHandlers->GetEventHandlerById(definition.tutorialEventsId))
        handler->OnTutorialEnded(tutorialView);
}

} // namespace KorvaneModules::ViewTutorials
