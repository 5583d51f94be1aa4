#pragma once

#include "fibers/Fiber.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::Quarlow {
class IBooster;
}

namespace Client {
class PreGameBoosterButton;
}

namespace Client::Quarlow {

class ILevelPreGameBoosters;

/// Lets the booster buttons of a view select boosters, and buy what is missing. Belongs to whoever shows the view and
/// goes with it; a purchase under way ends then.
class PreGameBoosterButtons {
public:
    /// `source` says in offers where they were made.
    PreGameBoosterButtons(Ref<ILevelPreGameBoosters> preGameBoosters, std::vector<Handle<PreGameBoosterButton>> buttons,
        std::string source);

    bool IsRunningPurchase() const { return !preGameBoosterFiber.IsTerminated(); }
    /// Before its own end: the buttons do nothing any more, and a purchase under way ends.
    void UnsubscribeButtons();

private:
    void BoosterButtonOnClicked(const std::string& boosterId);
    Fibers::Routine PreGamePurchase(std::string boosterId);
    void UpdateAllPreGameBoosterButtons();

    const Ref<ILevelPreGameBoosters> preGameBoosters;
    const std::vector<Handle<PreGameBoosterButton>> buttons;
    const std::string source;
    std::vector<Subscription> clicks;
    Fibers::Fiber preGameBoosterFiber;
};

} // namespace Client::Quarlow
