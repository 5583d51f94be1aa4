#pragma once

#include "engine/scene/Component.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>

namespace Client {

/// A tutorial written as code, on the root of a view. It runs once for each player, when that view is shown and the
/// tutorials before it are over.
class BaseTutorialComponent : public Component {
public:
    /// Asked at each showing, before the view has its services.
    virtual bool CanRun() const = 0;
    /// Isn't stepped again once the component is destroyed.
    virtual Fibers::Routine Run() = 0;

    /// What the player's settings know it by. Renaming its object or its class makes it new to every player.
    std::string GetId() const;

    static void Describe(TypeDescription<BaseTutorialComponent>& type);
};

} // namespace Client
