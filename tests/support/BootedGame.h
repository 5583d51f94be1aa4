#pragma once

#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/types/AnyRef.h"

#include <set>
#include <stdexcept>
#include <string>

namespace Engine {
class Button;
}
namespace KorvaneModules::InventoryItems {
class IInventory;
}
namespace KorvaneModules::Quarlow {
class ILevelPlayServices;
class ILevelProgression;
} // namespace KorvaneModules::Quarlow

/// The whole game as `./play` starts it, in a test host. Declare it before whatever holds a part of the game, and let
/// go of those parts before a restart.
///
///     BootedGame game;
///     game.StartAtLevel(4);
///     game.Tap(game.WaitFor<MainView>(), "Play");
class BootedGame {
public:
    explicit BootedGame(const Engine::TestHost::Options& options = {});

    // Starting. Each runs the first frame, in which the systems are built.
    /// With what is stored: a new player at first.
    void Start();
    /// As a player who has come this far. Level numbers are from 1; from 4 on the main screen comes first.
    void StartAtLevel(int levelNumber, int lives = 5, int coins = 2000);
    /// As `./play --level NAME` does.
    void StartAsGuest(const std::string& levelName);
    void QuitAndStartAgain();
    void KillAndStartAgain();
    /// Until the boot view has had its time. Call it once, right after a start.
    void FinishBoot();

    /// Takes over the modules of this document, as after a download. They outlast a restart.
    void Configure(std::string_view json) const;

    // Systems.
    template <class T> Engine::Ref<T> Get() const { return FindSystem(typeid(T)).As<T>(); }
    Engine::Ref<KorvaneModules::InventoryItems::IInventory> Inventory() const;
    Engine::Ref<KorvaneModules::Quarlow::ILevelProgression> Progression() const;
    int Lives() const;
    int Coins() const;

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
    static bool Shows(std::string_view text);
    /// Lets the view settle for a second, then taps the button whose object has this name, by touch.
    template <class T> void Tap(const Engine::Handle<T>& view, std::string_view buttonName)
    {
        TapBelow(ObjectOf(view), buttonName);
    }

    /// The same for the one button of that name in the whole scene, as soon as there is one.
    void Tap(std::string_view buttonName);
    /// Where no button is.
    void TapAnywhere();

    // Levels.
    /// The one that is built at the moment.
    KorvaneModules::Quarlow::ILevelPlayServices& Level() const;

    /// Until the player may steer; a pre-game view on the way is answered with play. Good until the level is torn down.
    KorvaneModules::Quarlow::ILevelPlayServices& WaitForLevel();

    /// The least that starts the clock.
    void Nudge();
    /// Collects the goals without steering, and goes on from the celebration.
    void WinLevel();
    /// Waits for it, watches for a second, and taps.
    void SkipCelebration();
    /// Runs out of time and turns the offer down; "Retry" and "Exit" are left to tap.
    void LoseLevel();
    void QuitLevel();

    /// The names of the clips that play now.
    static std::set<std::string> Sounding();

    Engine::TestHost host;
    /// Set it before a start. Without it no tutorial comes between a test and the views.
    bool startsViewTutorials = false;

protected:
    /// A pre-game view is shown.
    static bool IsAskedToStart();
    /// Presses its play button, if there is one.
    void PassPreGameView();
    /// Waits for the level, and taps the button for which its tutorial holds the player, if there is one.
    void PassLevelTutorial();

private:
    static constexpr float Patience = 15.0f; // seconds

    void BuildSystems();
    Engine::AnyRef FindSystem(Engine::TypeId type) const;
    void TapBelow(Engine::Handle<Engine::SceneObject> view, std::string_view buttonName);

    static Engine::Handle<Engine::Button> FindButton(std::string_view name);
    template <class T> static Engine::SceneObject& ObjectOf(const Engine::Handle<T>& component)
    {
        return dynamic_cast<Engine::Component&>(*component).GetSceneObject();
    }

    Engine::WeakRef<KorvaneModules::Quarlow::ILevelPlayServices> services;
    Engine::Subscription levelCreated;
};
