/*
 * Plays the hole sample with simulated input: first by key, then by finger. Things that disappear
 * are counted against the number at the start, and the hole must grow with them.
 */
#include "samples/hole/HoleScene.h"

#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "level/hole/IHole.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/PhysicalElement.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

ptrdiff_t CountThings()
{
    const auto things = Scene::FindAll<KorvaneModules::Quarlow::PhysicalElement>();
    // A thing counts only while it is active, so one that is merely switched off is gone as well.
    return std::count_if(things.begin(), things.end(), [](const auto& thing) { return thing->IsActiveAndEnabled(); });
}

} // namespace

TEST(HoleScene, KeysAndFingersSteerTheHoleUnderThingsThatFallInAndMakeItGrow)
{
    TestHost host;
    const KorvaneModules::Quarlow::IHole& hole = StartHoleScene().Hole();
    const float firstSize = hole.Size();
    const ptrdiff_t things = CountThings();
    host.Run(0.5f);
    // Without this check, things falling by themselves could pass for swallowed ones.
    ASSERT_EQ(CountThings(), things) << "nothing falls by itself";

    host.Press(Key::Up);
    host.Run(2.0f);
    host.Release(Key::Up);
    // Gives things already at the edge time to fall in.
    host.Run(3.0f);
    EXPECT_LE(CountThings(), things - 5);
    EXPECT_GT(hole.Size(), firstSize);

    const float x = hole.WorldPosition().x;
    host.TouchDown({200.0f, 200.0f});
    host.Step();
    host.TouchMove({400.0f, 200.0f});
    host.Run(0.5f);
    EXPECT_GT(hole.WorldPosition().x, x + 0.5f);
    EXPECT_EQ(host.Count(LogKind::Error), 0u);
}
