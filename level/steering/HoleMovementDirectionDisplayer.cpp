/*
 * Polls the hole controller in Update, shows the arrow while the hole moves and turns this object
 * to the direction of movement. While the hole stands still the rotation is left as it was.
 */
#include "level/steering/HoleMovementDirectionDisplayer.h"

#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/HoleController.h"

#include <cmath>

namespace Client::Quarlow {

void HoleMovementDirectionDisplayer::Update()
{
    // The controller is stored as optional, so it may be absent; the arrow is used without a test.
    if (!holeController)
        return;
    const bool isMoving = holeController->IsMoving();
    arrow->SetActive(isMoving);
    if (!isMoving)
        return;
    const Vector2 direction = holeController->CurrentMovementDirection();
    // Direction (1, 0) gives 0 degrees, which fits an arrow along x; (0, 1) gives -90.
    GetTransform().SetEulerAngles({0.0f, -std::atan2(direction.y, direction.x) * Engine::RadiansToDegrees, 0.0f});
}

void HoleMovementDirectionDisplayer::Describe(TypeDescription<HoleMovementDirectionDisplayer>& type)
{
    type.Is<Component>()
        .Stored<&HoleMovementDirectionDisplayer::holeController>("holeController", Engine::Optional)
        .Stored<&HoleMovementDirectionDisplayer::arrow>("arrow");
}

} // namespace Client::Quarlow
