/*
 * Boots the game with written or shipped levels and plays it by stepping frames until some
 * condition holds. Opening also subscribes to the session events, whose handlers fill `sessions`
 * from then on. Play leads from the main view, past a pre-game view and a tutorial if they come,
 * to a level that takes input. The waits end in `Until`, which throws after `LongestWait` and
 * gathers the clips heard meanwhile. Quitting and killing drop subscriptions and sessions before
 * the host restarts, so the game has to be opened again before more is played.
 */
#include "tests/support/PlayedGame.h"

#include "content/authoring/TouchPilot.h"
#include "economy/inventory/IInventory.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Button.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "presentation/screens/IView.h"
#include "tests/support/WrittenLevels.h"

#include <fmt/ranges.h>

using namespace Client::Quarlow;
using namespace KorvaneModules::LevelAbstractions;
using namespace KorvaneModules::Quarlow;
using Engine::Component;
using Engine::Handle;
using Engine::Ref;

namespace {

constexpr float LongestWait = 20.0f; // seconds

// Writes the level as JSON; doubled braces in the formats come out as single ones. The default
// bomb becomes {"id":"Bomb","p":{"x":8.5,"y":0,"z":4}}, and 0 wanted apples leave the list of
// goals empty.
std::string AsFile(const SmallLevel& level)
{
    std::vector<std::string> things;
    things.reserve(level.things.size());
    for (const auto& [id, at] : level.things)
        things.push_back(fmt::format(R"({{"id":"{}","p":{{"x":{},"y":{},"z":{}}}}})", id, at.x, at.y, at.z));
    const std::string goal =
        level.applesWanted > 0 ? fmt::format(R"({{"id":"Apple","ga":{}}})", level.applesWanted) : "";
    // This piece brings its own trailing comma, so the JSON stays valid whether the tutorials are
    // there or not.
    const std::string tutorial = level.tutorialSteps.empty()
        ? ""
        : fmt::format(R"("tutorials":{{"_type_":"tutorials","t":[{}]}},)", level.tutorialSteps);
    return fmt::format(R"({{"sd":{{"goals":{{"_type_":"goals","g":[{}]}},"meta":{{"_type_":"meta","t":{}}},)"
                       R"("los":{{"_type_":"los","objs":[{}]}},"time":{{"_type_":"time","t":{}}},)"
                       R"({}"map":{{"_type_":"map","s":true,"w":12,"h":16,"hp":{{"x":6,"y":0,"z":4}}}}}}}})",
        goal, level.isBonus ? 1 : 0, fmt::join(things, ","), level.seconds, tutorial);
}

} // namespace

void PlayedGame::Open(const SmallLevel& level, int levelNumber)
{
    // Each of the `LevelCount` places gets the same text, so the level number changes what the
    // game unlocks or shows, not the lawn that is played.
    ShipLevels(std::vector(LevelCount, AsFile(level)));

    StartAtLevel(levelNumber, 0, 0);
    // Adds only the difference, so the totals come out right whatever the player begins with: 3
    // lives get 2 more, and a surplus gives a negative amount.
    Inventory()->Add("Life", 5 - Lives(), "Test");
    Inventory()->Add("Coin", 2000 - Coins(), "Test");
    Watch();
    WaitForView(View::Main);
}

void PlayedGame::OpenShipped(const std::string& levelName)
{
    StartAsGuest(levelName);
    // The empty entry also gives the handlers for continues and the final result a
    // `sessions.back()` to write to. Its `level` stays unset.
    sessions.emplace_back(); // It began in the first frame, unwatched.
    Watch();
    Until([] { return static_cast<bool>(Shown<IMainLevelsGameView>()); }, "the level");
}

void PlayedGame::Watch()
{
    const auto events = Get<ILevelSessionEvents>();
    subscriptions.push_back(events->SessionStarted().Subscribe(
        [this](const Ref<ILevelSessionData>& session) { sessions.push_back({session->GetCustomData<LevelInfo>()}); }));
    // Continues and results go to the newest session, so one must be in the list before either
    // event is raised.
    subscriptions.push_back(
        events->Continue().Subscribe([this](const Ref<ILevelSessionData>&) { ++sessions.back().continues; }));
    subscriptions.push_back(events->FinalResult().Subscribe([this](const Ref<ILevelSessionData>& session) {
        sessions.back().attempt = session->GetCustomData<MainLevelsAttemptCustomSessionData>();
    }));
}

void PlayedGame::Play()
{
    Choose(View::Main, "Play");
    WaitUntilPlayable();
    host.Run(1.0f);
}

// Waits in three stages, each with its own time limit. The first also ends when the game asks to
// start, so that the pre-game view can be answered. The second also ends when the touch pilot can
// steer, since a tutorial may come before the buttons are allowed. The last accepts only a level
// that is fully playable.
void PlayedGame::WaitUntilPlayable()
{
    Until([this] { return IsPlayable() || TouchPilot::CanSteer() || IsAskedToStart(); }, "a level to play");
    PassPreGameView();
    Until([this] { return IsPlayable() || TouchPilot::CanSteer(); }, "a level to play");
    PassLevelTutorial();
    Until([this] { return IsPlayable(); }, "a level to play");
}

void PlayedGame::Quit()
{
    subscriptions.clear();
    sessions.clear();
    host.QuitAndRestart();
}

void PlayedGame::Kill()
{
    subscriptions.clear();
    sessions.clear();
    host.KillAndRestart();
}

bool PlayedGame::IsPlayable() const
{
    // The order matters: `Input()` goes through the shown game view, so it may only be called once
    // that view is known to be there.
    return Shown<IMainLevelsGameView>() && Input().AreButtonsAllowed();
}

float PlayedGame::TimeLeft() const
{
    return Level().Time().TimeLeftInSeconds();
}

Engine::Vector3 PlayedGame::HolePosition() const
{
    return Level().Hole().WorldPosition();
}

Client::Quarlow::IInput& PlayedGame::Input() const
{
    return Shown<IMainLevelsGameView>()->Input();
}

std::vector<Handle<Engine::Transform>> PlayedGame::Things(std::string_view id) const
{
    std::vector<Handle<Engine::Transform>> things;
    for (const Handle<Element>& element : Level().World().Elements().IterateElements()) {
        if (element->Id() == id)
            things.emplace_back(element->GetTransform());
    }
    return things;
}

void PlayedGame::TapHud(std::string_view button)
{
    TapNow(dynamic_cast<Component&>(*Shown<IMainLevelsGameView>()), button);
}

Handle<Component> PlayedGame::Find(std::string_view view)
{
    for (const auto& shown : Engine::Scene::FindAll<KorvaneModules::ViewFramework::IView>()) {
        auto& component = dynamic_cast<Component&>(*shown);
        // The dot makes the whole class name count: "MainView" fits a type ending in ".MainView",
        // but not one ending in ".OtherMainView".
        if (component.IsActiveAndEnabled() && Engine::TypeName(typeid(component)).ends_with(fmt::format(".{}", view)))
            return component;
    }
    return nullptr;
}

float PlayedGame::WaitForView(std::string_view view)
{
    // Starts at -1 because the first check comes before any counted frame. A view that is already
    // shown gives 0 seconds, and one found at the 31st check gives 30 / 60 = 0.5.
    int frames = -1;
    Until(
        [&] {
            ++frames;
            return static_cast<bool>(Find(view));
        },
        view);
    return static_cast<float>(frames) / 60.0f;
}

void PlayedGame::SteerUntil(Engine::Key key, std::string_view view)
{
    host.Press(key);
    WaitForView(view);
    host.Release(key);
}

void PlayedGame::Choose(std::string_view view, std::string_view button)
{
    WaitForView(view);
    Tap(Find(view), button);
}

// Several buttons may share a name, so a hidden one is only remembered and the search goes on for
// an active one. It throws when no button has the name, which tells a misspelt name from a hidden
// button.
void PlayedGame::TapNow(const Handle<Component>& view, std::string_view button)
{
    bool isHidden = false;
    for (const auto& found : view->GetSceneObject().FindAllBelow<Engine::Button>(Engine::Search::All)) {
        if (found->GetSceneObject().Name() != button)
            continue;
        if (found->GetSceneObject().IsActiveInScene())
            return host.Tap(found->GetSceneObject());
        isHidden = true;
    }
    if (!isHidden)
        throw std::runtime_error(fmt::format("The view has no button {}", button));
    host.Step();
}

void PlayedGame::Until(const std::function<bool()>& condition, std::string_view what)
{
    const auto listenAndAsk = [&] {
        // Clips are noted before the condition is asked, so those sounding at the check that ends
        // the wait are kept too. The set holds a clip once, however many frames it lasts.
        heard.merge(Sounding());
        return condition();
    };
    if (!host.RunUntil(listenAndAsk, LongestWait))
        throw std::runtime_error(fmt::format("Waited in vain for {}", what));
}
