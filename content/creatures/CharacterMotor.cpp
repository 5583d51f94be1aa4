#include "content/creatures/CharacterMotor.h"

#include "content/creatures/internal/OnTheGround.h"
#include "engine/core/Clock.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"

#include <utility>

namespace Client {

using Creatures::OnTheGround;

void CharacterMotor::UpdatePath(std::vector<Vector3> newPathPositions)
{
    pathPositions = std::move(newPathPositions);
    currentTargetIndex = 1;
    hasArrived = pathPositions.size() < 2;
}

Vector3 CharacterMotor::Destination() const
{
    return currentTargetIndex < pathPositions.size() ? pathPositions.back() : GetTransform().Position();
}

Vector3 CharacterMotor::NextTarget(Vector3 position)
{
    Vector3 target = position;
    while (currentTargetIndex < pathPositions.size()) {
        target = OnTheGround(pathPositions[currentTargetIndex]);
        if (Distance(position, target) >= DISTANCE_TO_TARGET_THRESHOLD)
            break;
        if (++currentTargetIndex == pathPositions.size())
            hasArrived = true;
    }
    return target;
}

void CharacterMotor::Update()
{
    Transform& transform = GetTransform();
    const Vector3 position = OnTheGround(transform.Position());
    const Vector3 target = NextTarget(position);
    if (target == transform.Position())
        return; // Physics and drawing needn't look at it again.
    const float seconds = Engine::Clock::FrameTime();
    transform.SetPosition(MoveTowards(position, target, speed * seconds));
    if (target != position) {
        const Engine::Quaternion ahead = Engine::Quaternion::LookRotation(target - position);
        transform.SetRotation(RotateTowards(transform.Rotation(), ahead, rotationSpeed * seconds));
    }
}

void CharacterMotor::Describe(TypeDescription<CharacterMotor>& type)
{
    type.Is<Component>();
}

} // namespace Client
