/*
 * Builds a small level for the booster tests and takes it down again. StartLevel makes the level's
 * services, gives the compass the goals, builds the world with its collecting systems and effect
 * players, and starts a fiber that steps clock, growth and systems once a frame. Helpers that
 * touch the running level go through services, so StartLevel has to come before them, and EndLevel
 * before another StartLevel. Configuration, boosters and pools outlive a level and serve the next
 * one in the same test.
 */
#pragma once

#include "assets/objects/PersistentObjectPoolSystem.h"
#include "content/ground/VisualLevelThemeFactory.h"
#include "engine/core/Clock.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Transform.h"
#include "fibers/Fiber.h"
#include "level/boosters/BoosterObjectPlacement.h"
#include "level/boosters/BoosterObjects.h"
#include "level/boosters/BoosterProvider.h"
#include "level/boosters/BoosterSystem.h"
#include "level/boosters/BoosterUnlockRule.h"
#include "level/boosters/IBoosters.h"
#include "level/boosters/IInjectLevelGoals.h"
#include "level/collection/BombCollectionHandlingSystem.h"
#include "level/collection/BoosterCollectionHandlingSystem.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "level/collection/EatenElementsDeathAnimator.h"
#include "level/databases/QuarlowLevel.h"
#include "level/effects/HoleAudioPlayer.h"
#include "level/effects/HoleBombCollectionEffectPlayer.h"
#include "level/effects/HoleBoosterCollectionEffectPlayer.h"
#include "level/hole/HoleSizeProgression.h"
#include "level/hole/IHole.h"
#include "level/progression/LevelProgression.h"
#include "level/runner/MainLevelPlayServices.h"
#include "level/world/Element.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/ILevelTime.h"
#include "level/world/MainWorld.h"
#include "level/world/PersistentPoolsSessionInitializer.h"
#include "runtime/configuration/ConfigurationCheck.h"
#include "tests/support/InventoryFixture.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>
#include <optional>

namespace Client::Quarlow {

/// The game's boosters, and an empty level of 30 x 30 and 90 seconds on the game's world, with the hole in its middle.
/// Things that fall in are collected but bring no points; the goal is 20 apples.
class BoosterFixture : public InventoryFixture {
protected:
    using Element = KorvaneModules::Quarlow::Element;
    static constexpr Vector3 Middle = {15.0f, 0.0f, 15.0f};
    const BoostersConfig shippedRules =
        *KorvaneModules::Configuration::CheckConfiguration({}).Modules->GetConfig<BoostersConfig>();

    // Runs after all members are set, so the unlock rule and the provider have already been given
    // the configuration when the shipped rules go into it.
    BoosterFixture() { configuration->Change<BoostersConfig>() = shippedRules; }
    ~BoosterFixture() override { EndLevel(); }

    /// On that ground only, if any is given.
    void StartLevel(const std::vector<KorvaneModules::Quarlow::Coord>& ground = {})
    {
        std::vector<std::string> tiles;
        tiles.reserve(ground.size());
        // fmt turns the doubled braces into single ones: cell 3, 4 becomes {"x": 3, "y": 4}.
        // Without ground the list stays empty.
        for (const auto cell : ground)
            tiles.push_back(fmt::format(R"({{"x": {}, "y": {}}})", cell.x, cell.y));
        const auto level = MakeRef<KorvaneModules::Quarlow::QuarlowLevel>();
        // Only the joined tiles pass through fmt, so the braces in the raw strings stand for
        // themselves. The point 15, 0, 15 has to agree with Middle, from which Put measures.
        level->levelDataJSON = R"({"sd": {
            "map": {"_type_": "map", "s": true, "w": 30, "h": 30, "t": [)"
            + fmt::format("{}", fmt::join(tiles, ",")) + R"(], "hp": {"x": 15, "y": 0, "z": 15}},
            "meta": {"_type_": "meta", "d": 0, "t": 0, "th": 0, "n": 42},
            "time": {"_type_": "time", "t": 90},
            "goals": {"_type_": "goals", "g": [{"id": "Apple", "ga": 20}]},
            "los": {"_type_": "los", "objs": []}
        }, "s": -1})";
        StartLevel(level);
    }
    void StartLevel(const Ref<KorvaneModules::Quarlow::QuarlowLevel>& level)
    {
        using namespace KorvaneModules::Quarlow;
        services = MakeRef<MainLevelPlayServices>(
            level, "normal", boosters, pools, MakeRef<ElementsDatabaseLoader>(), MakeRef<VisualLevelThemeFactory>());
        // The compass outlives the level, so each new level has to hand it its own goals. The cast
        // to a reference throws if the booster doesn't take goals.
        dynamic_cast<IInjectLevelGoals&>(boosters->GetBooster("GoalCompass")).InjectLevelGoals(services->LevelGoals());

        MainWorld& world = World();
        world.BuildWorld(level, services);
        // The animator is built from the eater, and the effect players below from increaser and
        // bombs, hence the references kept here.
        auto& eater = world.AddSystem(std::make_unique<PhysicalElementEater>(world));
        world.AddSystem(std::make_unique<EatenElementsDeathAnimator>(eater));
        auto& increaser = world.AddSystem(std::make_unique<CollectionHoleSizeIncreaser>(Growth()));
        auto& bombs = world.AddSystem(std::make_unique<BombCollectionHandlingSystem>(world));
        world.AddSystem(std::make_unique<BoosterCollectionHandlingSystem>(services, world));

        audioPlayer.emplace(world.GetSceneObject().FindBelow<HoleAudioReferences>(), *services);
        bombPlayer.emplace(bombs, OnHole<HoleBombCollectionEffectPlayerComponent>());
        effectPlayer.emplace(OnHole<HoleBoosterCollectionEffectPlayerComponent>(), *boosters, increaser);
        placement.emplace(services->Hole(), items.boosterObjects);
        loop.Start(Loop());
    }
    void EndLevel()
    {
        // The loop goes first because it reads services each frame. Boosters stop while the world
        // still stands, the effect players go in reverse order of their making, and the services
        // are torn down last.
        loop.Terminate();
        boosters->StopAllBoosters();
        placement.reset();
        effectPlayer.reset();
        bombPlayer.reset();
        audioPlayer.reset();
        // Null when no level was started or it has ended already, so a second call skips the
        // teardown.
        if (services)
            services->TearDown();
        services = nullptr;
    }

    // Goes past the inventory, so nothing is paid. False means that the booster didn't start, as
    // when a timed one is still running or finds nothing to do.
    bool Run(std::string_view id) { return boosters->TryRunBooster(id, services); }
    /// That far from the middle.
    Element& Put(std::string_view id, float x, float z)
    {
        return services->World().CreateElement(id, Middle + Vector3{x, 0.0f, z}, {});
    }
    KorvaneModules::Quarlow::MainWorld& World()
    {
        return *services->World().GetWorldAs<KorvaneModules::Quarlow::MainWorld>();
    }
    HoleSizeProgression& Growth() { return dynamic_cast<HoleSizeProgression&>(services->HoleSizeProgression()); }
    float TimeLeft() { return services->Time().TimeLeftInSeconds(); }
    template <class T> Handle<T> OnHole() { return services->Hole().GetSceneObject().FindBelow<T>(); }

    // Each of these is built from ones above it, and members are initialised in the order of
    // declaration, so the order must stay.
    const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> progression =
        MakeRef<KorvaneModules::Quarlow::LevelProgressionGetter>(settings);
    const Ref<IBoosterUnlockRule> unlockRule = MakeRef<BoosterUnlockRule>(progression, configuration);
    const Ref<KorvaneModules::Quarlow::IBoosterProvider> provider =
        BoosterProviderSystem(unlockRule, configuration).provider;
    const Ref<KorvaneModules::Quarlow::IBoosters> boosters = KorvaneModules::Quarlow::BoosterSystem(provider).boosters;
    // One cache for the whole test, so elements of an ended level can come back in the next.
    const Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache> pools =
        KorvaneModules::PersistentObjectPooling::PersistentObjectPoolSystem(
            MakeRef<PersistentPoolsSessionInitializer>())
            .persistentObjectPoolsCache;
    const BoosterObjectsSystem items{pools};

    Ref<KorvaneModules::Quarlow::ILevelPlayServices> services;
    std::optional<BoosterObjectPlacement> placement;
    /// As in the pause view: frames go on, the level's loop doesn't.
    bool isPaused = false;

private:
    Fibers::Routine Loop()
    {
        for (;;) {
            // Yields before the first step, so right after StartLevel the full 90 seconds are
            // left.
            co_yield Fibers::NextFrame;
            if (isPaused)
                continue;
            services->Time().Step(Engine::Clock::FrameTime());
            Growth().Step();
            World().TickSystems();
        }
    }

    // Nothing calls these; they are held so that they live as long as the level does.
    std::optional<HoleAudioPlayer> audioPlayer;
    std::optional<HoleBombCollectionEffectPlayer> bombPlayer;
    std::optional<HoleBoosterCollectionEffectPlayer> effectPlayer;
    Fibers::Fiber loop;
};

} // namespace Client::Quarlow
