#pragma once

#include "boot/Boot_DI.h"
#include "boot/FirstScene.h"
#include "boot/GuestBoot.h"
#include "composition/DIContainer.h"
#include "economy/inventory/IInventory.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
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
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

#include <set>
#include <stdexcept>
#include <string>

/// The whole game as `./play` starts it, in a test host. Declare it before whatever holds a part of the game, and let
/// go of those parts before a restart.
///
///     BootedGame game;
///     game.StartAtLevel(4);
///     game.Tap(game.WaitFor<MainView>(), "Play");
class BootedGame {
public:
    explicit BootedGame(const Engine::TestHost::Options& options = {})
        : host(options)
    {
    }

    // Starting. Each runs the first frame, in which the systems are built.
    /// With what is stored: a new player at first.
    void Start()
    {
        StartFirstScene();
        BuildSystems();
    }
    /// As a player who has come this far. Level numbers are from 1; from 4 on the main screen comes first.
    void StartAtLevel(int levelNumber, int lives = 5, int coins = 2000)
    {
        Start();
        Progression()->SetNextLevelToPlay(levelNumber);
        Inventory()->Add("Life", lives, "Test");
        Inventory()->Add("Coin", coins, "Test");
    }
    /// As `./play --level NAME` does.
    void StartAsGuest(const std::string& levelName)
    {
        GuestBoot::StartAt(levelName);
        BuildSystems();
    }
    void QuitAndStartAgain()
    {
        host.QuitAndRestart();
        Start();
    }
    void KillAndStartAgain()
    {
        host.KillAndRestart();
        Start();
    }
    /// Until the boot view has had its time. Call it once, right after a start.
    void FinishBoot()
    {
        bool isCompleted = false;
        const Engine::Subscription completed =
            Get<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>()->BootCompleted().Subscribe(
                [&isCompleted] { isCompleted = true; });
        if (!host.RunUntil([&isCompleted] { return isCompleted; }, Patience))
            throw std::runtime_error("The boot was never completed");
    }

    // Systems.
    template <class T> Engine::Ref<T> Get() const
    {
        return Engine::Scene::FindAny<Boot_DI>()->Container()->InstanceLocator()->Get<T>();
    }
    Engine::Ref<KorvaneModules::InventoryItems::IInventory> Inventory() const
    {
        return Get<KorvaneModules::InventoryItems::IInventory>();
    }
    Engine::Ref<KorvaneModules::Quarlow::ILevelProgression> Progression() const
    {
        return Get<KorvaneModules::Quarlow::ILevelProgressionGetter>()->Get();
    }
    int Lives() const { return Inventory()->GetAmount("Life"); }
    int Coins() const { return Inventory()->GetAmount("Coin"); }

    // Views. T is a component class or an interface.
    /// One that is switched on, or none.
    template <class T> static Engine::Handle<T> Shown()
    {
        for (const Engine::Handle<T>& found : Engine::Scene::FindAll<T>()) {
            if (ObjectOf(found).IsActiveInScene())
                return found;
        }
        return nullptr;
    }
    /// Throws when none comes.
    template <class T> Engine::Handle<T> WaitFor(float limitSeconds = Patience)
    {
        if (!host.RunUntil([] { return static_cast<bool>(Shown<T>()); }, limitSeconds))
            throw std::runtime_error("Never shown: " + Engine::TypeName(typeid(T)));
        return Shown<T>();
    }
    /// Whether a label that is switched on says just this.
    static bool Shows(std::string_view text)
    {
        for (const auto& label : Engine::Scene::FindAll<Engine::TextLabel>()) {
            if (label->IsActiveAndEnabled() && label->Text() == text)
                return true;
        }
        return false;
    }
    /// Lets the view settle for a second, then taps the button whose object has this name, by touch.
    template <class T> void Tap(const Engine::Handle<T>& view, std::string_view buttonName)
    {
        host.Run(1.0f);
        std::string names;
        for (const auto& button : ObjectOf(view).template FindAllBelow<Engine::Button>()) {
            if (button->GetSceneObject().Name() == buttonName)
                return host.Tap(button->GetSceneObject());
            names += " " + button->GetSceneObject().Name();
        }
        throw std::runtime_error("No button " + std::string(buttonName) + "; the view shows" + names);
    }

    /// The same for the one button of that name in the whole scene, as soon as there is one.
    void Tap(std::string_view buttonName)
    {
        if (!host.RunUntil([buttonName] { return FindButton(buttonName) != nullptr; }, Patience))
            throw std::runtime_error("Never shown: the button " + std::string(buttonName));
        host.Run(1.0f);
        host.Tap(FindButton(buttonName)->GetSceneObject());
    }

    // Levels.
    /// The one that is built at the moment.
    KorvaneModules::Quarlow::ILevelPlayServices& Level() const { return *services.Lock(); }

    /// Until the player may steer. Good until the level is torn down.
    KorvaneModules::Quarlow::ILevelPlayServices& WaitForLevel()
    {
        const auto isOpen = [] {
            const auto view = Shown<Client::Quarlow::IMainLevelsGameView>();
            return view && view->Input().IsJoystickInputAllowed();
        };
        if (!host.RunUntil(isOpen, Patience))
            throw std::runtime_error("No level is played");
        return Level();
    }

    /// The least that starts the clock.
    void Nudge()
    {
        host.Press(Engine::Key::Down);
        if (!host.RunUntil([this] { return Level().Hole().HasMoved(); }, Patience))
            throw std::runtime_error("The hole doesn't move");
        host.Release(Engine::Key::Down);
    }
    /// Collects the goals without steering, and goes on from the celebration.
    void WinLevel()
    {
        KorvaneModules::Quarlow::ILevelPlayServices& level = WaitForLevel();
        for (const auto& element : level.World().Elements().IterateElements()) {
            const auto goal = element ? level.LevelGoals().GetGoal(element->Id()) : nullptr;
            if (goal && !goal->IsCompleted())
                level.World().CollectElement(*element);
        }
        Tap("Continue");
    }
    /// Runs out of time and turns the offer down; "Retry" and "Exit" are left to tap.
    void LoseLevel()
    {
        WaitForLevel().Time().Clear();
        Tap("Exit");
        if (!host.RunUntil([] { return FindButton("Retry") != nullptr; }, Patience))
            throw std::runtime_error("No retry is offered");
    }
    void QuitLevel()
    {
        WaitForLevel();
        const auto view = Shown<Client::Quarlow::IMainLevelsGameView>();
        Tap("Pause");
        Tap("Quit");
        if (!host.RunUntil([&view] { return !view; }, Patience))
            throw std::runtime_error("The level goes on");
    }

    /// The names of the clips that play now.
    static std::set<std::string> Sounding()
    {
        std::set<std::string> clips;
        for (const Engine::AudioSource* source : Engine::Audio::Current().PlayingSources())
            clips.insert(source->Clip()->Name());
        return clips;
    }

    Engine::TestHost host;

private:
    static constexpr float Patience = 15.0f; // seconds

    void BuildSystems()
    {
        host.Step();
        levelCreated = Get<KorvaneModules::Quarlow::ILevelPlayServicesCreator>()->LevelPlayServicesCreated().Subscribe(
            [this](const auto& created) { services = created; });
    }

    static Engine::Handle<Engine::Button> FindButton(std::string_view name)
    {
        for (const auto& button : Engine::Scene::FindAll<Engine::Button>()) {
            if (button->IsActiveAndEnabled() && button->GetSceneObject().Name() == name)
                return button;
        }
        return nullptr;
    }
    template <class T> static Engine::SceneObject& ObjectOf(const Engine::Handle<T>& component)
    {
        return dynamic_cast<Engine::Component&>(*component).GetSceneObject();
    }

    Engine::WeakRef<KorvaneModules::Quarlow::ILevelPlayServices> services;
    Engine::Subscription levelCreated;
};
