#pragma once

#include "engine/math/Vector3.h"
#include "level/runner/MainLevelsAttemptCustomSessionData.h"
#include "level/session/LevelEventsSystem.h"
#include "level/world/ILevelPlayServices.h"
#include "tests/support/BootedGame.h"

#include <set>
#include <string>
#include <vector>

namespace Engine {
class Transform;
}
namespace Client::Quarlow {
class IInput;
}

/// A lawn of 12 by 16 with the hole at (6, 4). What lies in a straight line from there is reached with one arrow key.
struct SmallLevel {
    struct Thing {
        std::string id;
        Engine::Vector3 position;
    };

    int seconds = 30;
    int applesWanted = 3; // 0: no goal at all
    /// Three apples upwards, a bomb to the right, nothing below.
    std::vector<Thing> things = {
        {"Apple", {6, 0, 6}}, {"Apple", {6, 0, 8}}, {"Apple", {6, 0, 10}}, {"Bomb", {8.5f, 0, 4}}};
    bool isBonus = false;
    /// As in a level's file, with commas between them.
    std::string tutorialSteps = "";
};

/// The views round a level, by the names of their classes.
namespace View {
constexpr const char* Main = "MainView";
constexpr const char* PreGame = "MainLevelsPreGameView";
constexpr const char* BonusPreGame = "BonusLevelsPreGameView";
constexpr const char* Settings = "SettingsView";
constexpr const char* Paused = "LevelPausedView";
constexpr const char* Continue = "MainContinueView";
constexpr const char* Completed = "MainLevelCompletedView";
constexpr const char* Failed = "MainLevelFailedView";
constexpr const char* Boosters = "RefillBoostersView";
constexpr const char* Lives = "LivesView";
constexpr const char* Cover = "LevelTransitionView";
} // namespace View

/// The whole game, mostly with levels of the test's own, played as a player does: by touches and keys. Whatever it
/// waits for in vain, it throws.
class PlayedGame : public BootedGame {
public:
    static constexpr int LevelCount = 16;
    /// From here on every booster is unlocked.
    static constexpr int UsualLevelNumber = 13;

    /// What the listeners of one session were told.
    struct Session {
        Engine::Ref<Client::Quarlow::LevelInfo> level;
        Engine::Ref<Client::Quarlow::MainLevelsAttemptCustomSessionData> attempt; // from its final result on
        int continues = 0;
    };

    /// Boots with all levels alike, up to the main screen, for a player with 5 lives and 2000 coins.
    void Open(const SmallLevel& level = {}, int levelNumber = UsualLevelNumber);
    /// Boots as a guest of a shipped level, up to the frame in which that is built.
    void OpenShipped(const std::string& levelName);
    /// Presses the play button and waits until the hole obeys and the HUD has slid in.
    void Play();
    /// A pre-game view on the way is answered with play.
    void WaitUntilPlayable();
    /// Ends the application in order; `Open` starts it again.
    void Quit();
    /// The same without the last write.
    void Kill();

    // The level.
    bool IsPlayable() const;
    float TimeLeft() const;
    Engine::Vector3 HolePosition() const;
    Client::Quarlow::IInput& Input() const;
    /// Those of that id which are still in the game.
    std::vector<Engine::Handle<Engine::Transform>> Things(std::string_view id) const;
    void TapHud(std::string_view button);

    // The views.
    /// None unless it is shown.
    static Engine::Handle<Engine::Component> Find(std::string_view view);
    /// Gives the seconds that it took.
    float WaitForView(std::string_view view);
    /// Holds the key until the view comes.
    void SteerUntil(Engine::Key key, std::string_view view);
    /// Waits for the view, lets it settle and taps.
    void Choose(std::string_view view, std::string_view button);
    /// At once, whether it listens or not; for one that is hidden only a frame passes.
    void TapNow(const Engine::Handle<Engine::Component>& view, std::string_view button);

    /// Steps frames until the condition holds, and notes which clips are heard.
    void Until(const std::function<bool()>& condition, std::string_view what);

    std::vector<Session> sessions;
    /// The clips that have played during a wait.
    std::set<std::string> heard;

private:
    void Watch();

    std::vector<Engine::Subscription> subscriptions;
};
