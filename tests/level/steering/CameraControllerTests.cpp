/*
 * Checks where the level's camera looks and how far away it stays, and when the arrow at the hole
 * shows. HoleCamera adds a camera and its controller to the hole's fixture, with distances of 10
 * for the first size and 20 for the second. Its tests steer or grow the hole, let time pass, and
 * work out the distance and the point looked at from the camera alone.
 */
#include "tests/level/hole/HoleFixture.h"

#include "engine/render/Camera.h"
#include "level/steering/CameraController.h"
#include "level/steering/HoleMovementDirectionDisplayer.h"
#include "level/steering/HoleZoomSettings.h"

using namespace Engine;
using namespace Client::Quarlow;

namespace {

struct HoleCamera : HoleFixture {
    HoleCamera()
    {
        controller = Engine::Scene::Create("Cameras").AddComponent<CameraController>();
        controller->targetCamera = Engine::Scene::Create("Camera").AddComponent<Engine::Camera>();
        controller->settings = settings;
        settings->zoomLevels = {10.0f, 20.0f};
        // Needs the camera and settings from above. Some tests call it again to put the controller
        // back to the start of a level.
        controller->Inject(*hole, growth);
        host.Step();
    }
    // The controller keeps the far plane at the distance times this factor, so dividing gives the
    // distance back.
    float Distance() const { return controller->targetCamera->farPlane / controller->farPlaneDistanceFactor; }
    Vector3 LookedAt() const
    {
        const Transform& camera = controller->targetCamera->GetTransform();
        return camera.Position() + camera.Forward() * Distance();
    }

    Ref<HoleZoomSettings> settings = Engine::MakeRef<HoleZoomSettings>();
    Handle<CameraController> controller;
};

} // namespace

TEST_F(HoleCamera, LooksAtTheHoleAndTrailsWhileItMoves)
{
    EXPECT_EQ(Distance(), 10.0f);
    EXPECT_LT((LookedAt() - hole->WorldPosition()).Length(), 0.001f);
    Steer({1.0f, 0.0f}, 3.0f);
    // While the hole moves right, the point looked at stays behind it by three tenths of its size.
    EXPECT_NEAR(hole->WorldPosition().x - LookedAt().x, 0.3f * hole->Size(), 0.02f);
    Steer({}, 3.0f);
    EXPECT_LT((LookedAt() - hole->WorldPosition()).Length(), 0.001f);
}

TEST_F(HoleCamera, RisesAfterADelayWhenTheHoleGrows)
{
    growth.InstantGrowth(1);
    // Still within the delay. After 0.49 seconds in all the camera is on its way between 10 and
    // 20, and after 0.89 it has arrived.
    host.Run(0.09f);
    EXPECT_EQ(Distance(), 10.0f);
    host.Run(0.4f);
    EXPECT_GT(Distance(), 11.0f);
    EXPECT_LT(Distance(), 19.0f);
    host.Run(0.4f);
    EXPECT_EQ(Distance(), 20.0f);
    growth.InstantGrowth(5);
    host.Run(1.0f);
    EXPECT_EQ(Distance(), 20.0f) << "The last distance holds for all levels above.";
}

TEST_F(HoleCamera, IsHeldAwayAtLeastAsFarAsForced)
{
    controller->ForceCameraZoom(15.0f);
    host.Step();
    EXPECT_EQ(Distance(), 15.0f);
    // The larger distance wins: 15 is more than the level's own 10, but 5 is less, so the camera
    // goes back to 10.
    controller->ForceCameraZoom(5.0f);
    host.Step();
    EXPECT_EQ(Distance(), 10.0f);
    controller->ForceCameraZoom(15.0f);
    host.Step();
    // Zero ends the forcing but, unlike the 5 above, doesn't bring the camera back.
    controller->ForceCameraZoom(0.0f);
    host.Run(1.0f);
    EXPECT_EQ(Distance(), 15.0f) << "Stays until the next size.";
}

TEST_F(HoleCamera, LooksAheadOfAHoleAtItsStartUnlessAForcedZoomShowsEnough)
{
    controller->startLookAhead = 2.0f;
    const auto lookAhead = [&] { return LookedAt().z - hole->WorldPosition().z; };
    // The fixture has already injected the hole without a look-ahead, so it is done again with the
    // new value.
    controller->Inject(*hole, growth);
    host.Run(1.0f);
    EXPECT_NEAR(lookAhead(), 2.0f, 0.001f);
    controller->ForceCameraZoom(15.0f);
    host.Step();
    EXPECT_NEAR(lookAhead(), 0.0f, 0.001f);

    controller->ForceCameraZoom(0.0f);
    controller->Inject(*hole, growth);
    // A tenth of a second into the move, more than half of the 2 units must be left. After three
    // more seconds nothing is.
    Steer({1.0f, 0.0f}, 0.1f);
    EXPECT_GT(lookAhead(), 1.0f) << "It mustn't jump back.";
    Steer({1.0f, 0.0f}, 3.0f);
    EXPECT_NEAR(lookAhead(), 0.0f, 0.01f);
}

TEST_F(HoleCamera, RestsWithoutAWorldCamera)
{
    // Taken from the controller but kept here, so that the test can see that it stays where it
    // was.
    const Handle<Engine::Camera> camera = std::exchange(controller->targetCamera, nullptr);
    const Vector3 before = camera->GetTransform().Position();
    controller->Inject(*hole, growth);
    Steer({1.0f, 0.0f}, 0.5f);
    EXPECT_EQ(camera->GetTransform().Position(), before);
}

TEST_F(HoleFixture, ItsArrowPointsWhereItMovesAndRestsWithoutAHole)
{
    const auto displayer = hole->GetSceneObject().FindBelow<HoleMovementDirectionDisplayer>();
    Steer({0.0f, 1.0f}, 0.2f);
    EXPECT_TRUE(displayer->arrow->IsActive());
    // The y of the steering is the z of the world, so the arrow lies further along z than the
    // hole.
    EXPECT_GT(displayer->arrow->GetTransform().Position().z, hole->WorldPosition().z + 1.0f);
    Steer({}, 0.1f);
    EXPECT_FALSE(displayer->arrow->IsActive());

    displayer->holeController = nullptr;
    Steer({0.0f, 1.0f}, 0.2f);
    EXPECT_FALSE(displayer->arrow->IsActive());
}
