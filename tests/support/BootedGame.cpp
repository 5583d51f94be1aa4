/*
 * Plays the whole game from a test the way a player would: it starts, quits or kills the game,
 * taps buttons by name and wins, loses or leaves levels. A start sets up the scene and then the
 * hooks that the other methods need, among them the one that remembers the level created last.
 * Waiting means running the host until something holds or the patience runs out, and most such
 * waits end in an exception that says what didn't happen.
 */
#include "tests/support/BootedGame.h"

#include "boot/Boot_DI.h"
#include "boot/FirstScene.h"
#include "boot/GuestBoot.h"
#include "composition/DIContainer.h"
#include "content/authoring/TouchPilot.h"
#include "economy/inventory/IInventory.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioSource.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextLabel.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/hole/IHole.h"
#include "level/progression/LevelProgression.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "level/world/LevelPlayServicesFactory.h"
#include "meta/hud/IMainLevelsGameView.h"
#include "meta/levelflow/LevelCompletedViewController.h"
#include "presentation/tutorials/views/ITutorials.h"
#include "runtime/configuration/IConfigurationUpdateController.h"
#include "runtime/json/JsonText.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

using namespace KorvaneModules::Quarlow;
using Client::Quarlow::TouchPilot;
using KorvaneModules::InventoryItems::IInventory;

namespace {

struct NoViewTutorials final : KorvaneModules::ViewTutorials::ITutorialBlocker {
    // Registered while the systems are built, unless the test has asked for these tutorials, so
    // that none of them gets in the way of the taps.
    bool ShouldBlockTutorials() const override { return true; }
};

} // namespace

BootedGame::BootedGame(const Engine::TestHost::Options& options)
    : host(options)
{
}

void BootedGame::Start()
{
    StartFirstScene();
    BuildSystems();
}

// The amounts are added to what the inventory already holds, so they aren't totals if the game
// gives something at its start.
void BootedGame::StartAtLevel(int levelNumber, int lives, int coins)
{
    Start();
    Progression()->SetNextLevelToPlay(levelNumber);
    Inventory()->Add("Life", lives, "Test");
    Inventory()->Add("Coin", coins, "Test");
}

// Takes another way in than Start but shares the second half, so levels are noticed here as well.
void BootedGame::StartAsGuest(const std::string& levelName)
{
    GuestBoot::StartAt(levelName);
    BuildSystems();
}

// The start builds the systems anew. Whatever a test has fetched from the game before belongs to
// the old run and has to be fetched again.
void BootedGame::QuitAndStartAgain()
{
    host.QuitAndRestart();
    Start();
}

void BootedGame::KillAndStartAgain()
{
    host.KillAndRestart();
    Start();
}

void BootedGame::FinishBoot()
{
    bool isCompleted = false;
    // Lives as long as this call, so the handler can't write to the local flag after the return or
    // an exception.
    const Engine::Subscription completed =
        Get<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>()->BootCompleted().Subscribe(
            [&isCompleted] { isCompleted = true; });
    if (!host.RunUntil([&isCompleted] { return isCompleted; }, Patience))
        throw std::runtime_error("The boot was never completed");
}

void BootedGame::Configure(std::string_view json) const
{
    Get<KorvaneModules::Configuration::IConfigurationUpdateController>()->Update(*hashtableFromJson(json));
}

Engine::Ref<IInventory> BootedGame::Inventory() const
{
    return Get<IInventory>();
}

Engine::Ref<ILevelProgression> BootedGame::Progression() const
{
    return Get<ILevelProgressionGetter>()->Get();
}

int BootedGame::Lives() const
{
    return Inventory()->GetAmount("Life");
}

int BootedGame::Coins() const
{
    return Inventory()->GetAmount("Coin");
}

bool BootedGame::Shows(std::string_view text)
{
    // The whole text has to match, not a part of it, and labels that are hidden or switched off
    // don't count.
    for (const auto& label : Engine::Scene::FindAll<Engine::TextLabel>()) {
        if (label->IsActiveAndEnabled() && label->Text() == text)
            return true;
    }
    return false;
}

void BootedGame::Tap(std::string_view buttonName)
{
    if (!host.RunUntil([buttonName] { return FindButton(buttonName) != nullptr; }, Patience))
        throw std::runtime_error("Never shown: the button " + std::string(buttonName));
    host.Run(1.0f);
    // Looked up again after the second has passed, so the tap goes to the button that stands there
    // now and not to one found before the wait.
    host.Tap(FindButton(buttonName)->GetSceneObject());
}

ILevelPlayServices& BootedGame::Level() const
{
    // Filled when a level is created and not kept alive from here. Call this while a level exists,
    // and don't hold on to the reference beyond it.
    return *services.Lock();
}

ILevelPlayServices& BootedGame::WaitForLevel()
{
    const auto isOpen = [] {
        const auto view = Shown<Client::Quarlow::IMainLevelsGameView>();
        return view && view->Input().IsJoystickInputAllowed();
    };
    // The result is left unused: whichever comes first, the steps below deal with it, and the last
    // wait throws if no level opens.
    host.RunUntil([] { return TouchPilot::CanSteer() || IsAskedToStart(); }, Patience);
    // Goes before the tutorial, which waits for steering; that can't come while the level still
    // asks to be started.
    PassPreGameView();
    PassLevelTutorial();
    if (!host.RunUntil(isOpen, Patience))
        throw std::runtime_error("No level is played");
    return Level();
}

bool BootedGame::IsAskedToStart()
{
    return FindButton("Start") != nullptr;
}

void BootedGame::PassPreGameView()
{
    if (IsAskedToStart())
        host.Run(0.8f); // until it has stood for a moment, or has left if the test has answered it
    if (IsAskedToStart())
        host.Tap(FindButton("Start")->GetSceneObject());
}

void BootedGame::PassLevelTutorial()
{
    host.RunUntil(TouchPilot::CanSteer, Patience);
    // Empty if the tutorial asks for no button, and then nothing is tapped.
    if (const Engine::Handle<Engine::Button> button = TouchPilot::ButtonAskedFor()) {
        host.Run(0.6f); // until it has stood for a moment
        host.Tap(button->GetSceneObject());
        host.Step();
    }
}

void BootedGame::Nudge()
{
    host.Press(Engine::Key::Down);
    // Holds the key for as many frames as the hole needs to move instead of for a fixed time.
    if (!host.RunUntil([this] { return Level().Hole().HasMoved(); }, Patience))
        throw std::runtime_error("The hole doesn't move");
    host.Release(Engine::Key::Down);
}

void BootedGame::WinLevel()
{
    ILevelPlayServices& level = WaitForLevel();
    for (const auto& element : level.World().Elements().IterateElements()) {
        // The goal is asked for anew at each element, so collecting stops as soon as it is
        // completed. With a goal of 3 and ten fitting elements that count one each, three are
        // taken and seven stay. Empty entries and elements without a goal are passed over.
        const auto goal = element ? level.LevelGoals().GetGoal(element->Id()) : nullptr;
        if (goal && !goal->IsCompleted())
            level.World().CollectElement(*element);
    }
    SkipCelebration();
}

void BootedGame::SkipCelebration()
{
    WaitFor<Client::ViewControllers::ILevelCompletedView>();
    host.Run(1.0f);
    TapAnywhere();
}

void BootedGame::TapAnywhere()
{
    const Engine::Vector2 corner = {5.0f, 5.0f};
    host.TouchDown(corner);
    // Puts a frame between touching and letting go, so the game sees both and not a touch that
    // ends in the frame it began.
    host.Step();
    host.TouchUp(corner);
    host.Step();
}

void BootedGame::LoseLevel()
{
    // Uses up the level's time, so the level is lost without playing it out.
    WaitForLevel().Time().Clear();
    Tap("Exit");
    // The warning doesn't come each time. When it does, its own button has the same name and has
    // to be tapped as well.
    if (Shows("If you give up, you lose:"))
        Tap("Exit");
    if (!host.RunUntil([] { return FindButton("Retry") != nullptr; }, Patience))
        throw std::runtime_error("No retry is offered");
}

void BootedGame::QuitLevel()
{
    WaitForLevel();
    // Taken before the taps, so the wait below watches this very view go and isn't misled by
    // another one.
    const auto view = Shown<Client::Quarlow::IMainLevelsGameView>();
    Tap("Pause");
    Tap("Quit");
    if (!host.RunUntil([&view] { return !view; }, Patience))
        throw std::runtime_error("The level goes on");
}

std::set<std::string> BootedGame::Sounding()
{
    // A clip that several sources play at once appears a single time.
    std::set<std::string> clips;
    for (const Engine::AudioSource* source : Engine::Audio::Current().PlayingSources())
        clips.insert(source->Clip()->Name());
    return clips;
}

void BootedGame::BuildSystems()
{
    // The lookups below need the scene's Boot_DI and its container, so the start gets a frame
    // first.
    host.Step();
    if (!startsViewTutorials) {
        Get<KorvaneModules::ViewTutorials::ITutorialBlockerRegistry>()->RegisterTutorialBlocker(
            Engine::MakeRef<NoViewTutorials>());
    }
    // Replaces the subscription to an earlier run. Each new level overwrites the one remembered
    // before.
    levelCreated = Get<ILevelPlayServicesCreator>()->LevelPlayServicesCreated().Subscribe(
        [this](const auto& created) { services = created; });
}

Engine::Handle<Engine::Button> BootedGame::FindButton(std::string_view name)
{
    // If several visible buttons share the name, the first one found is returned.
    for (const auto& button : Engine::Scene::FindAll<Engine::Button>()) {
        if (button->IsActiveAndEnabled() && button->GetSceneObject().Name() == name)
            return button;
    }
    return nullptr;
}

Engine::AnyRef BootedGame::FindSystem(Engine::TypeId type) const
{
    // Needs a started game, since the container is reached through the Boot_DI in the scene.
    return Engine::Scene::FindAny<Boot_DI>()->Container()->InstanceLocator()->Get(type);
}

void BootedGame::TapBelow(Engine::Handle<Engine::SceneObject> view, std::string_view buttonName)
{
    host.Run(1.0f);
    std::string names;
    // Searches below the given view alone, so a button of the same name elsewhere can't be hit, as
    // it could with Tap. The names passed on the way are collected for the error message.
    for (const auto& button : view->FindAllBelow<Engine::Button>()) {
        if (button->GetSceneObject().Name() == buttonName)
            return host.Tap(button->GetSceneObject());
        names += " " + button->GetSceneObject().Name();
    }
    throw std::runtime_error("No button " + std::string(buttonName) + "; the view shows" + names);
}
