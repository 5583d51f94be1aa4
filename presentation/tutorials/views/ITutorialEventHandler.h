#pragma once

#include "presentation/screens/IView.h"
#include "presentation/tutorials/views/TutorialIds.h"

#include <string>
#include <vector>

namespace KorvaneModules::ViewTutorials {

/// Hears of every tutorial (T is `TutorialDefinition`) or of every step (`ITutorialStep`).
template <class T> class ITutorialEventHandler {
public:
    virtual ~ITutorialEventHandler() = default;

    virtual void OnStarted(const T& started) = 0;
    virtual void OnEnded(const T& ended) = 0;
};

template <class T> class ITutorialEventHandlerRegistry {
public:
    virtual ~ITutorialEventHandlerRegistry() = default;

    /// One that is there already keeps its place.
    virtual void AddEventHandler(Ref<ITutorialEventHandler<T>> eventHandler) = 0;
    /// In the order in which they were added.
    virtual std::vector<Ref<ITutorialEventHandler<T>>> GetRegisteredTutorialEventHandlers() const = 0;
};

/// Hears of the tutorials that name it. Its class carries a `TutorialEventHandlerIdAttribute`.
class ITutorialViewEventHandler {
public:
    virtual ~ITutorialViewEventHandler() = default;

    // Both get the view that was on top at the start, which may be gone by the end.
    virtual void OnTutorialStarted(Handle<ViewFramework::IView> view) = 0;
    virtual void OnTutorialEnded(Handle<ViewFramework::IView> view) = 0;
};

class ITutorialViewEventHandlerRegistry {
public:
    virtual ~ITutorialViewEventHandlerRegistry() = default;

    /// Throws when its class has no id, or the id is taken.
    virtual void AddEventHandler(Ref<ITutorialViewEventHandler> eventHandler) = 0;
    /// None for an unknown or empty id.
    virtual Ref<ITutorialViewEventHandler> GetEventHandlerById(const std::string& eventHandlerId) const = 0;
};

} // namespace KorvaneModules::ViewTutorials
