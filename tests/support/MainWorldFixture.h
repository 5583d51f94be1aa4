#pragma once

#include "engine/testing/TestHost.h"
#include "level/databases/QuarlowLevel.h"
#include "level/runner/MainLevelPlayServices.h"
#include "level/world/HoleObjectsDatabase.h"
#include "level/world/MainWorld.h"

#include <gtest/gtest.h>
#include <string>
#include <string_view>

/// Levels on the game's own world template, with the game's elements and those that the test adds.
struct MainWorldFixture : testing::Test {
    using Element = KorvaneModules::Quarlow::Element;
    using MainWorld = KorvaneModules::Quarlow::MainWorld;

    explicit MainWorldFixture(const Engine::TestHost::Options& options = {});
    ~MainWorldFixture() override;

    /// A square map with the hole in its middle. `objects`: entries of the level's list.
    static Engine::Ref<KorvaneModules::Quarlow::QuarlowLevel> MakeLevel(int size, const std::string& objects = "");
    static std::string Object(std::string_view id, float x, float z, std::string_view components = "");

    /// The template of an element that only the test has. Add it before the first level.
    Engine::SceneObject& AddElement(const std::string& id);
    void Prepare(const Engine::Ref<KorvaneModules::Quarlow::QuarlowLevel>& level);
    void Build(const Engine::Ref<KorvaneModules::Quarlow::QuarlowLevel>& level);
    MainWorld& World() { return dynamic_cast<MainWorld&>(services->World()); }
    std::vector<Engine::Handle<Element>> Elements(const std::string& id);

    Engine::TestHost host;
    Engine::Ref<KorvaneModules::Quarlow::HoleObjectsDatabase> database;
    Engine::Ref<KorvaneModules::Quarlow::ILevelPlayServices> services;
};
