#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {
class IBooster;
}

namespace Client {

/// A button on a view before a level, with which the player chooses a booster.
class PreGameBoosterButton {
public:
    virtual ~PreGameBoosterButton() = default;

    virtual Event<KorvaneModules::Quarlow::IBooster&>& Clicked() = 0;
    /// Shows the booster locked, free, unlimited or selected, as it is now.
    virtual void UpdateVisualButtonState() = 0;
};

} // namespace Client
