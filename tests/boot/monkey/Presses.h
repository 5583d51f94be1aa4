#pragma once

#include "engine/core/Subscription.h"

#include <map>
#include <set>
#include <string>
#include <vector>

namespace MonkeyPlay {

/// One on a button that listened to it.
struct Press {
    std::string button;
    /// It began before anybody could have read the view: that had stood for less than half a second.
    bool isUnread = false;
    bool hasPaid = false;
};

/// What the player has asked for, so that the ledger can tell what they haven't.
class Presses {
public:
    /// Before a finger goes down.
    void Expect();
    /// Often, with the views that are shown.
    void Look(const std::multiset<std::string>& views);
    void Pass(float seconds) { now += seconds; }
    void Forget() { *this = {}; }

    /// The last one in a view of that name, or none.
    Press* LastIn(const std::string& view);
    /// The last press on a button that begins a level or leaves one was "Retry".
    bool AskForARetry() const { return decision == "Retry"; }

private:
    void Note(const std::string& view, const Press& press);

    double now = 0.0;
    double lastLook = 0.0;
    /// When each view that is shown was last seen missing: it can't be older.
    std::map<std::string, double> missedAt;
    std::map<std::string, Press> lastIn;
    std::string decision;
    std::vector<Engine::Subscription> clicks;
};

} // namespace MonkeyPlay
