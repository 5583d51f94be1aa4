/*
 * Gives tests a bare BaseWorld with pools and a template database that starts empty. The world
 * gets the same database object that AddTemplate fills, so a test first adds its templates and
 * then creates elements by id. Templates added after the first lookup are not found.
 */
#pragma once

#include "assets/objects/PersistentObjectPool.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/world/BaseWorld.h"
#include "level/world/Element.h"
#include "level/world/HoleObjectsDatabase.h"

#include <gtest/gtest.h>

#include <string>

namespace KorvaneModules::Quarlow {

/// An empty world and a database for element templates.
struct WorldFixture : testing::Test {
    WorldFixture()
    {
        using namespace PersistentObjectPooling;
        const auto pools = MakeRef<PersistentObjectPoolsCache>(MakeRef<PersistentObjectPoolLocations>(),
            MakeRef<PersistentObjectPoolTracker>(MakeRef<PersistentObjectPoolTrackingStatus>()));
        SceneObject& root = Engine::Scene::Create("World");
        world = root.AddComponent<BaseWorld>();
        world->elementsRoot = Engine::Scene::Create("Elements", &root).GetTransform();
        world->Inject(database, pools, nullptr);
    }
    Ref<SceneObject> AddTemplate(const std::string& id, bool usePooling = false)
    {
        const Ref<SceneObject> object = Engine::Scene::CreateTemplate("QL__" + id);
        Element& element = object->AddComponent<Element>();
        element.id = id;
        element.usePooling = usePooling;
        database->prefabs.push_back(PartOf(object, element));
        return object;
    }

    // Declared first, so it exists before the constructor body creates scene objects and is
    // destroyed after the other members.
    Engine::TestHost host;
    Ref<HoleObjectsDatabase> database = MakeRef<HoleObjectsDatabase>();
    Handle<BaseWorld> world;
};

} // namespace KorvaneModules::Quarlow
