#pragma once

#include "fibers/Fiber.h"
#include "meta/mainflow/MainScreenFactory.h"

#include <string>
#include <vector>

namespace Client::Quarlow {
class InventoryShopWidget;
}

namespace Client::MainFlow {

class MainView;

/// Shows, once, what the player has won since the last visit to the main screen. Made for one visit while the view is
/// still covered; what hasn't been shown when it goes is cut off.
class RewardPlayback {
public:
    /// Sets the view's counters and its event panel back by all that is queued, and starts when the view is uncovered.
    RewardPlayback(const MainScreenServices& services, MainView& view);
    ~RewardPlayback();

private:
    void LowerWidgets() const;
    void OnChanged();
    /// Takes each kind of reminder out of the queue, and gives their animations in the order in which they play.
    std::vector<Fibers::Routine> ClaimAnimations() const;
    Fibers::Routine Play(std::vector<Fibers::Routine> animations) const;
    void ShowWhatIsOwned() const;

    const MainScreenServices& services;
    const Handle<MainView> view;
    OrderedMap<std::string, Handle<Quarlow::InventoryShopWidget>> widgets; // by item
    Fibers::Fiber fiber;
    Subscription screenChanged;
};

} // namespace Client::MainFlow
