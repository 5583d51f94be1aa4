/*
 * Copies a prepared stage into the scene and makes one of its figures wave. Waving is added to the
 * object named Waver and runs its animation as a fiber.
 */
#include "samples/skeleton/SkeletonScene.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "fibers/Fiber.h"
#include "runtime/skeletal/SkeletalAnimationExtensions.h"

using namespace Engine;
using KorvaneModules::Skeletal::SkeletalAnimationExtensions;

namespace {

/// Lifts the arm once, and then stays in the middle of the animation.
class Waving final : public Component {
public:
    void Start() override { fiber.Start(Wave(GetSceneObject().Find<AnimatedSkeleton>())); }

private:
    static Fibers::Routine Wave(Handle<AnimatedSkeleton> robot)
    {
        co_yield SkeletalAnimationExtensions::PlayUntilEvent(robot, "Wave", "wave_start");
        // Begins at the event where the line before stopped, so the lifting of the arm is not
        // repeated.
        co_yield SkeletalAnimationExtensions::PlayLoopBetweenEvents(robot, "Wave", "wave_start", "wave_end", 0.0f);
    }

    Fibers::Fiber fiber;
};

} // namespace

void StartSkeletonScene()
{
    const SceneObject& stage = Scene::Copy(Resources::Load<SceneObject>("Samples/Skeleton/Stage"));
    // The stage must contain a Waver, and that object needs an AnimatedSkeleton for Waving to
    // find.
    stage.FindDescendant("Waver")->AddComponent<Waving>();
}
