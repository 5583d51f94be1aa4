#pragma once

#include "foundation/EngineNames.h"

#include <functional>
#include <string>

namespace Client {

class ITutorialStepLogic;

/// The tutorial steps of one level, run one after another while it is played.
class IInGameTutorialRunner {
public:
    virtual ~IInGameTutorialRunner() = default;

    virtual Event<>& TutorialStartedRunning() = 0;
    virtual Event<>& TutorialFinishedRunning() = 0;
    /// The level has steps, also when they are skipped.
    virtual bool HasTutorial() const = 0;
    /// Not skipped, and one of its steps teaches a booster.
    virtual bool IsNoneObjectTutorial() const = 0;
    virtual bool IsTutorialRunning() const = 0;
    /// Steps of the type `id` get their logic from here, a new one each time.
    virtual void RegisterStepLogicFactory(std::string id, std::function<Ref<ITutorialStepLogic>()> factoryMethod) = 0;
};

} // namespace Client
