/*
 * Loads the main elements database and checks that the bounds and size stored in each physical
 * element agree with its mesh. Elements without a PhysicalElement are passed over. The trace names
 * the element's id when a check fails.
 */
#include "engine/render/MeshDrawer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/world/Element.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/PhysicalElement.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;
using Engine::Ref;

TEST(ElementTemplates, TheirBoundsHoldWhatIsSeen)
{
    const Engine::TestHost host;
    const Ref<IElementsDatabase> database = ElementsDatabaseLoader().Load("main");
    EXPECT_GE(database->AllPrefabs().size(), 16u);
    for (const Ref<Element>& element : database->AllPrefabs()) {
        SCOPED_TRACE(element->id);
        const auto physics = element->GetSceneObject().Find<PhysicalElement>();
        if (!physics)
            continue;
        EXPECT_TRUE(physics->physicsBody);
        const Engine::Box seen = element->GetSceneObject().Find<Engine::MeshDrawer>()->mesh->Bounds();
        // Both differences are positive where the bounds reach beyond the mesh and negative where
        // the mesh sticks out. Each must be near zero, so bounds that are too large fail as well.
        const Engine::Vector3 low = seen.Min() - element->bounds.Min();
        const Engine::Vector3 high = element->bounds.Max() - seen.Max();
        for (const float gap : {low.x, low.y, low.z, high.x, high.y, high.z})
            EXPECT_NEAR(gap, 0.0f, 0.01f);
        const Engine::Vector3 size = element->bounds.Size();
        EXPECT_TRUE(element->GetTransform().LocalScale() == Engine::Vector3::One) << "Groups measure without it.";
        EXPECT_NEAR(element->sizeMagnitude, std::max({size.x, size.y, size.z}), 0.01f);
    }
}
