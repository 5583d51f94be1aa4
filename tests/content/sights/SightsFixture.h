#pragma once

#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/text/Text.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "tests/support/MainWorldFixture.h"

#include <algorithm>
#include <fmt/format.h>

/// The game's world with the shipped elements that a test names, and a hole that is moved by hand.
struct SightsFixture : MainWorldFixture {
    using MainWorldFixture::MainWorldFixture;

    /// An entry for `MakeLevel`. With a radius it is a patch.
    std::string Shipped(const std::string& id, float x, float z, float radius = 0.0f)
    {
        const auto element = Engine::Resources::Load<Element>("Elements/" + id);
        if (std::ranges::find(database->prefabs, element) == database->prefabs.end())
            database->prefabs.push_back(element);
        return Object(id, x, z, radius > 0.0f ? fmt::format(R"({{"_type_": "CirclePatch", "cr": {}}})", radius) : "");
    }
    /// In the text of a level from `MakeLevel`.
    static void Change(KorvaneModules::Quarlow::QuarlowLevel& level, std::string_view from, std::string_view to)
    {
        level.levelDataJSON = Engine::Text::Replace(level.levelDataJSON, from, to);
    }
    void PutHole(float x, float z) { services->Hole().GetSceneObject().GetTransform().SetPosition({x, 0.0f, z}); }
    /// In a straight line, at the speed of the first size.
    void MoveHole(float x, float z)
    {
        while (services->Hole().WorldPosition() != Engine::Vector3{x, 0.0f, z}) {
            const Engine::Vector3 next = MoveTowards(services->Hole().WorldPosition(), {x, 0.0f, z}, 4.0f / 60.0f);
            PutHole(next.x, next.z);
            host.Step();
        }
    }
    Engine::Vector3 PlaceOf(const std::string& id) { return Elements(id).at(0)->GetTransform().Position(); }
};
