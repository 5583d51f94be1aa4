#pragma once

#include "foundation/EngineNames.h"
#include "presentation/tutorials/views/TutorialIds.h"

#include <string>

namespace KorvaneModules::ViewTutorials {

/// Says when a view tutorial may start. Definitions name it by the id in its class's description:
///
///     type.Is<ITutorialCondition>().Attribute(TutorialConditionIdAttribute("ViewTutorials/Shop"));
class ITutorialCondition {
public:
    virtual ~ITutorialCondition() = default;

    virtual bool CanRun() const = 0;
    /// Called once, right before its tutorial starts: here the player is given what the tutorial shows.
    virtual void TutorialIsAboutToRun() = 0;
};

class ITutorialConditionRegistry {
public:
    virtual ~ITutorialConditionRegistry() = default;

    /// Throws when its class has no id, or the id is taken.
    virtual void AddCondition(Ref<ITutorialCondition> condition) = 0;
    /// None for an unknown id.
    virtual Ref<ITutorialCondition> GetConditionById(const std::string& conditionId) const = 0;
};

} // namespace KorvaneModules::ViewTutorials
