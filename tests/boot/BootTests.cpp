/*
 * Drives the boot scene step by step on a test host and checks its timing up to the moment the
 * game would start. A subclass replaces that last step with a flag, so a test can tell how far the
 * boot has come. The cases are the plain run, loaders that take time, and a type missing from the
 * container.
 */
#include "boot/Boot_DI.h"
#include "boot/loading/IBootView.h"
#include "composition/DIContainer.h"
#include "engine/core/Clock.h"
#include "fibers/FiberHelper.h"
#include "level/session/LevelAbstractionsSystem.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "tests/support/BootedGame.h"

#include <gmock/gmock.h>

using BootFlow::IBootView;
using Engine::Ref;
using Engine::Scene;
using KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents;

namespace {

/// Stops where the game itself would begin.
class BootAlone : public Boot_DI {
public:
    using Boot_DI::systemsLoaderRegistry;

    bool hasStartedGame = false;

protected:
    Fibers::Routine StartGame(Ref<IDIInstanceLocator>) override
    {
        // Set when the routine runs, not when it is created; the co_return is what makes this
        // function a coroutine.
        hasStartedGame = true;
        co_return;
    }
};

template <class Boot = BootAlone> Boot& MakeBoot()
{
    return Scene::Create("Boot").AddComponent<Boot>();
}

} // namespace

TEST(Boot, BuildsInTheFirstFrameShowsItsViewForOneAndAHalfSecondsAndThenStartsTheGame)
{
    BootedGame game;
    const BootAlone& boot = MakeBoot();
    // Adding the component builds nothing yet; the container comes with the first step.
    EXPECT_FALSE(boot.Container());

    game.host.Step();
    EXPECT_TRUE(game.Shown<IBootView>());
    EXPECT_TRUE(game.Shows("Quarlow"));
    std::vector<double> completions;
    const Engine::Subscription completed = game.Get<IApplicationLifeCycleEvents>()->BootCompleted().Subscribe([&] {
        EXPECT_FALSE(boot.hasStartedGame);
        completions.push_back(Engine::Clock::GameTime());
    });
    game.host.Run(3.0f);
    // The run lasts twice as long as the view's 1.5 seconds, so a second completion would show up
    // here.
    EXPECT_THAT(completions, testing::ElementsAre(testing::DoubleNear(1.5, 0.06)));
    EXPECT_TRUE(boot.hasStartedGame);
    EXPECT_TRUE(game.Shown<IBootView>()) << "It stays until the next screen comes";
}

TEST(Boot, WaitsForItsLoadersOneAfterAnother)
{
    struct SlowLoader final : BootStrapping::ISystemsLoader {
        Fibers::Routine Resolve(KorvaneModules::DI::IDIResolver*) override { return FiberHelper::Wait(1.0f); }
    };
    BootedGame game;
    BootAlone& boot = MakeBoot();
    boot.systemsLoaderRegistry.RegisterSystem(Engine::MakeRef<SlowLoader>());
    boot.systemsLoaderRegistry.RegisterSystem(Engine::MakeRef<SlowLoader>());

    game.host.Run(1.5f);
    // After 1.5 seconds the first one-second loader is done and the second is about half-way.
    // Loaders running side by side would both be done by now.
    EXPECT_EQ(boot.systemsLoaderRegistry.ProgressTracker()->Progress(), 1);
    EXPECT_EQ(boot.systemsLoaderRegistry.ProgressTracker()->MaxProgress(), 2);
    game.host.Run(1.9f);
    // Two loaders of 1 second and the view's 1.5 make 3.5 in all: at 1.5 + 1.9 = 3.4 the game
    // hasn't started, at 3.6 it has.
    EXPECT_FALSE(boot.hasStartedGame);
    game.host.Run(0.2f);
    EXPECT_TRUE(boot.hasStartedGame);
}

TEST(Boot, AMissingRegistrationStopsItWithOneExceptionThatNamesTheTypeBeforeItsViewShows)
{
    struct ForgetfulBoot final : BootAlone {
        std::vector<Engine::TypeId> GetTypesForDI() override
        {
            std::vector<Engine::TypeId> types = Boot_DI::GetTypesForDI();
            std::erase(types, Engine::TypeId(typeid(KorvaneModules::LevelAbstractions::LevelAbstractionsSystem)));
            return types;
        }
    };
    BootedGame game;
    game.host.ExpectException("No candidates for ILevelSessionEvents");
    game.host.ExpectError("The game crashed");
    const BootAlone& boot = MakeBoot<ForgetfulBoot>();
    // False means that the 3 seconds ran out with neither the view shown nor the game started.
    EXPECT_FALSE(game.host.RunUntil([&] { return game.Shown<IBootView>() || boot.hasStartedGame; }, 3.0f));
    EXPECT_EQ(game.host.Count(Engine::LogKind::Exception), 1u);
}
