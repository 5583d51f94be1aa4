/*
 * Remembers the last press in each view and whether the view had stood long enough to be read.
 * Expect subscribes to the buttons before a finger goes down, and Note stores what they report.
 * Look supplies the age of the views, by the clock that Pass moves on.
 */
#include "tests/boot/monkey/Presses.h"

#include "engine/ui/Button.h"
#include "tests/boot/monkey/Scenery.h"

#include <algorithm>
#include <array>

namespace MonkeyPlay {

namespace {

constexpr double SecondsToRead = 0.5;
constexpr std::array Decisions = {"Play", "Start", "Replay", "Retry", "Exit", "Back", "Quit"};

} // namespace

void Presses::Expect()
{
    clicks.clear();
    for (const auto& button : FindActive<Engine::Button>()) {
        const Engine::SceneObject& object = button->GetSceneObject();
        const std::string view = NameOfViewAbove(object);
        // A view missing at 1.0 and seen at the next look counts from 1.0: a press at 1.3 is
        // unread, one at 1.6 isn't.
        const double appeared = missedAt.contains(view) ? missedAt.at(view) : lastLook;
        const Press press{.button = object.Name(), .isUnread = now - appeared < SecondsToRead};
        clicks.push_back(button->Clicked().Subscribe([this, view, press] { Note(view, press); }));
    }
}

void Presses::Look(const std::multiset<std::string>& views)
{
    std::map<std::string, double> shown;
    for (const std::string& view : views)
        shown[view] = missedAt.contains(view) ? missedAt.at(view) : lastLook;
    // Views that are gone drop out here, so one that opens again starts with a new age.
    missedAt = std::move(shown);
    lastLook = now;
}

Press* Presses::LastIn(const std::string& view)
{
    const auto found = lastIn.find(view);
    return found == lastIn.end() ? nullptr : &found->second;
}

void Presses::Note(const std::string& view, const Press& press)
{
    lastIn[view] = press;
    if (std::ranges::count(Decisions, press.button) > 0)
        decision = press.button;
}

} // namespace MonkeyPlay
