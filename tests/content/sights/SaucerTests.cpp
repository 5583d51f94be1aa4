/*
 * Sets a saucer and an apple in the world and drives the hole past them: nothing may rise to
 * height 2 for that, but an apple woken by hand must.
 */
#include "level/world/PhysicalElement.h"
#include "tests/content/sights/SightsFixture.h"

#include <cmath>

using Engine::Vector3;

namespace {

struct Saucer : SightsFixture { };

} // namespace

TEST_F(Saucer, CatchesWhatIsAwakeButNeitherTheHoleNorTheGround)
{
    Build(MakeLevel(20, Shipped("Saucer", 10.0f, 14.0f) + "," + Shipped("Apple", 12.0f, 14.0f)));
    const auto raised = [this] {
        return std::ranges::count_if(World().GetSceneObject().FindAllBelow<Engine::Transform>(),
            [](const auto& transform) { return transform->Position().y == 2.0f; });
    };
    const auto before = raised();
    MoveHole(10.0f, 17.0f);
    EXPECT_EQ(raised(), before);
    EXPECT_EQ(PlaceOf("Apple"), (Vector3{12, 0, 14}));

    // From z 14 to 9 or less, the woken apple travels at least 5 units.
    Elements("Apple").front()->GetElementComponent<KorvaneModules::Quarlow::PhysicalElement>().WakeUp();
    ASSERT_TRUE(host.RunUntil([&] { return PlaceOf("Apple").y == 2.0f; }, 3.0f));
    EXPECT_LE(PlaceOf("Apple").z, 9.0f);
}
