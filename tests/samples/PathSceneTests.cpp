/*
 * Runs the path scene and watches its duck go from a bent path to a straight one and up to the
 * hole. A path of more than two positions still bends round something, one of exactly two is a
 * straight line.
 */
#include "samples/paths/PathScene.h"

#include "content/grid/PathfindingAgentElement.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"

#include <gtest/gtest.h>

using namespace Engine;
using KorvaneModules::Quarlow::Element;

TEST(PathScene, TheDucksWayStraightensWhenAllIsSwallowedAndItComesToTheHole)
{
    TestHost host;
    const auto [level, duck] = StartPathScene();
    host.Run(1.1f);
    EXPECT_GT(duck->PathPositions().size(), 2u);

    // The duck's own element stays, because its path is what the next checks read.
    for (const Handle<Element>& element : level.World().Elements().IterateElements()) {
        if (&element->GetSceneObject() != &duck->GetSceneObject()) {
            level.World().RemoveElement(*element);
            element->GetSceneObject().SetActive(false);
        }
    }
    host.Run(1.1f);
    EXPECT_EQ(duck->PathPositions().size(), 2u);
    const auto distance = [&] { return Distance(duck->GetTransform().Position(), level.Hole().WorldPosition()); };
    EXPECT_TRUE(host.RunUntil([&] { return distance() < 3.1f; }, 20.0f));

    // No expectation follows: the scene just has to run on without the duck's element and through
    // a restart of its systems.
    level.World().CollectElement(*duck->GetSceneObject().Find<Element>());
    host.Run(1.1f);
    level.World().StopSystems();
    level.World().StartSystems();
    host.Run(1.1f);
}
