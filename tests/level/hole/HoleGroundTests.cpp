/*
 * Checks the ground that opens under the hole: how it is cut into cells, where it bears, and in
 * which order cells change when the hole moves on. Most tests build a ground with Make(), move the
 * opening with UpdateColliders() and then cast rays down or read a log. The log comes from a small
 * component on the cells, which notes when they are switched on or off.
 */
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "level/hole/HoleGroundCollidersSystem.h"
#include "level/hole/HoleSizeProgression.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>
#include <vector>

using namespace Engine;
using namespace KorvaneModules::Quarlow;
using Client::Quarlow::HoleSizeProgression;
using Client::Quarlow::HoleSizesSetup;

namespace {

/// Notes when its cell is switched.
class Switched final : public Component {
public:
    void Enabled() override { notes.push_back(GetSceneObject().Name() + " on"); }
    void Disabled() override { notes.push_back(GetSceneObject().Name() + " off"); }
    static void Describe(TypeDescription<Switched>& type) { type.Is<Component>(); }

    // One list for all cells, as the order between different cells is what matters.
    static inline std::vector<std::string> notes;
};

struct HoleGround : testing::Test {
    void Make(Engine::Vector3 size, float largestHole)
    {
        const auto sizes = Engine::MakeRef<HoleSizesSetup>();
        // A table with a single level makes this size the largest one too.
        sizes->levelSize = {largestHole};
        ground = Engine::Scene::Create("Ground").AddComponent<HoleGroundCollidersSystem>();
        ground->preferredGridSize = 4.0f;
        ground->colliderThickness = 1.0f;
        ground->Initialize(Engine::Box::FromSize({}, size), HoleSizeProgression(1, sizes));
    }
    // Four of the children are not cells.
    size_t CellCount() const { return ground->GetSceneObject().Children().size() - 4; }
    static bool IsSolid(float x, float z)
    {
        // The ray runs from 1 above the ground to 1 below, so a hit means that something bears
        // there.
        return Engine::Physics::RayCast({x, 1.0f, z}, {0.0f, -1.0f, 0.0f}, 2.0f).has_value();
    }

    Engine::TestHost host;
    Engine::Handle<HoleGroundCollidersSystem> ground;
};

} // namespace

TEST_F(HoleGround, HasCellsOfTheWantedSizeButNoneNarrowerThanTheLargestHole)
{
    Make({20.0f, 0.0f, 30.0f}, 3.0f);
    // 20 / 4 gives 5 columns, and 30 / 4 = 7.5 goes up to 8 rows of 3.75, still wider than the
    // hole of 3.
    EXPECT_EQ(CellCount(), 40u);
    Make({10.0f, 0.0f, 10.0f}, 6.0f);
    // Two cells would be 5 wide each, less than the hole of 6, so one covers the whole map.
    EXPECT_EQ(CellCount(), 1u);
}

TEST_F(HoleGround, IsSolidEverywhereButInTheSquareRoundTheHole)
{
    Make({20.0f, 0.0f, 20.0f}, 3.0f);
    // In a cell, on a line between two, on a corner of four, and over the edge of the map.
    for (const Vector2 hole : {Vector2{2.0f, 2.0f}, {-3.9f, 2.0f}, {0.1f, -4.2f}, {9.5f, -9.8f}, {2.0f, 2.0f}}) {
        SCOPED_TRACE(testing::Message() << "hole at " << hole.x << ", " << hole.y);
        ground->UpdateColliders(hole, 2.0f);
        host.Step();
        for (int column = 0; column < 45; ++column) {
            for (int row = 0; row < 45; ++row) {
                const float x = -9.9f + 0.45f * static_cast<float>(column);
                const float z = -9.9f + 0.45f * static_cast<float>(row);
                // The larger of both distances describes a square. For a hole of size 2 it reaches
                // 1 to each side.
                const float distance = std::max(std::abs(x - hole.x), std::abs(z - hole.y));
                // Rays within 0.05 of the edge are left out, since rounding could decide them
                // either way.
                if (std::abs(distance - 1.0f) > 0.05f)
                    EXPECT_EQ(IsSolid(x, z), distance > 1.0f) << x << ", " << z;
            }
        }
    }
}

TEST_F(HoleGround, TheCellThatTheHoleLeavesBearsAgainBeforeTheNextOneOpens)
{
    // The registered type can outlast a test, so a repeated run in the same process must not add
    // it again.
    if (!Engine::Types::Find(typeid(Switched)))
        Engine::Types::AddModule("com.vudaradidave.hole-ground-tests").Add<Switched>();
    Make({8.0f, 0.0f, 8.0f}, 3.0f);
    // Opens cell 0_0 before the components are attached, so the first move already has a cell to
    // leave.
    ground->UpdateColliders({-2.0f, -2.0f}, 1.0f);
    for (const auto& cell : ground->GetSceneObject().Children())
        cell->AddComponent<Switched>();
    const std::string cell = "HoleBoxCollider_cell_";
    std::string left = cell + "0_0";
    for (const auto& [hole, entered] : {std::pair{Vector2{2.0f, -2.0f}, cell + "1_0"}, {{2.0f, 2.0f}, cell + "1_1"},
             {{-2.0f, 2.0f}, cell + "0_1"}, {{-2.0f, -2.0f}, cell + "0_0"}}) {
        Switched::notes.clear();
        ground->UpdateColliders(hole, 1.0f);
        // Just two notes: the cells that stay as they are must not be switched at all.
        EXPECT_THAT(Switched::notes, testing::ElementsAre(left + " on", entered + " off"));
        left = entered;
    }
}

TEST_F(HoleGround, BearsAMapWithoutSize)
{
    Make({}, 3.0f);
    ground->UpdateColliders({1.0f, 1.0f}, 2.0f);
    host.Step();
    // A map of size 0 must neither fail nor leave a piece of ground at the origin.
    EXPECT_FALSE(IsSolid(0.0f, 0.0f));
}
