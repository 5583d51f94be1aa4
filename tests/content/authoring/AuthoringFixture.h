/*
 * Provides a test fixture with a running host, a database of element templates in simple sizes,
 * and a level baker that works on that database. The constructor fills the database, so a test can
 * fetch a template by id at once. Boxes get matching bounds, collider and visible mesh, while the
 * two patches get only their patch component.
 */
#pragma once

#include "content/authoring/LevelBaker.h"
#include "content/ground/CircularPatch.h"
#include "content/ground/RectangularPatch.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/world/Element.h"
#include "level/world/HoleObjectsDatabase.h"

#include <gtest/gtest.h>

/// A host with elements of round sizes: boxes that stand on their origin, and two patches.
struct AuthoringFixture : testing::Test {
    using Element = KorvaneModules::Quarlow::Element;

    AuthoringFixture()
    {
        AddBox("Cube", {1.0f, 1.0f, 1.0f});
        AddBox("Die", {0.4f, 0.4f, 0.4f});
        AddBox("Tile", {0.8f, 0.2f, 0.8f});
        AddBox("Post", {0.5f, 1.5f, 0.5f});
        AddBox("Plank", {2.0f, 0.2f, 1.0f});
        AddBox("Shed", {3.0f, 2.0f, 3.0f});
        AddElement("Rug").GetSceneObject().AddComponent<Code::Client::Quarlow::RectangularPatch>();
        AddElement("Puddle").GetSceneObject().AddComponent<Code::Client::Quarlow::CircularPatch>();
    }

    Element& AddElement(const std::string& id)
    {
        const auto root = Engine::Scene::CreateTemplate("QL__" + id);
        Element& element = root->AddComponent<Element>();
        element.id = id;
        database.prefabs.push_back(Engine::PartOf(root, element));
        return element;
    }

    void AddBox(const std::string& id, Engine::Vector3 size)
    {
        Element& element = AddElement(id);
        // The centre sits at half the height, so the bottom lies at y = 0: a Post 1.5 high reaches
        // from 0 to 1.5.
        element.bounds = Engine::Box::FromSize(Engine::Vector3::Up * (size.y * 0.5f), size);
        // Half the diagonal of the footprint, so the circle reaches the corners: a 2 by 1 Plank
        // gets about 1.118.
        element.xzBoundingCircle.radius = std::hypot(size.x, size.z) * 0.5f;
        // The longest side, not the diagonal: 1.5 for the Post.
        element.sizeMagnitude = std::max({size.x, size.y, size.z});
        element.GetSceneObject().AddComponent<Engine::Body>();
        auto& collider = element.GetSceneObject().AddComponent<Engine::BoxCollider>();
        collider.SetCenter(element.bounds.center);
        collider.SetSize(size);
        // The mesh sits on a child, so the scaling that gives it its size leaves the element's own
        // transform alone.
        Engine::SceneObject& look = Engine::Scene::CreateInTemplate("Look", element.GetSceneObject());
        look.GetTransform().SetLocalPosition(element.bounds.center);
        look.GetTransform().SetLocalScale(size);
        look.AddComponent<Engine::MeshDrawer>().mesh = Engine::Mesh::Of(Engine::Primitive::Cube);
    }

    Engine::TestHost host;
    KorvaneModules::Quarlow::HoleObjectsDatabase database;
    // Declared after the database because it is constructed from it; members are initialised in
    // this order.
    LevelEditing::LevelBaker baker{database};
};

inline testing::AssertionResult IsNear(Engine::Vector3 found, Engine::Vector3 wanted, float tolerance = 0.002f)
{
    // A distance that is not a number fails this comparison, so it is reported as a failure.
    if (Distance(found, wanted) <= tolerance)
        return testing::AssertionSuccess();
    return testing::AssertionFailure() << fmt::format(
               "({}, {}, {}) is not ({}, {}, {})", found.x, found.y, found.z, wanted.x, wanted.y, wanted.z);
}
