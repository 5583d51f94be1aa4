#include "engine/ui/HastyPressGuard.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/internal/Working.h"

namespace Engine {

bool HastyPressGuard::LetsPress(const SceneObject& pressed)
{
    for (const SceneObject* object = &pressed; object; object = object->Parent()) {
        const auto* const guard = Working<HastyPressGuard>(*object);
        if (guard && Clock::RealTime() < guard->opensAt)
            return false;
    }
    return true;
}

void HastyPressGuard::Restart(double secondsUntilItStands)
{
    opensAt = Clock::RealTime() + secondsUntilItStands + StandingSeconds;
}

void HastyPressGuard::Describe(TypeDescription<HastyPressGuard>& type)
{
    type.Is<Component>();
}

} // namespace Engine
