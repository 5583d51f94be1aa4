#include "engine/physics/Physics.h"

namespace Engine {
struct Physics::World { };
Physics::Physics() = default;
Physics::~Physics() = default;
float Physics::StepLength()
{
    return 1.0f / 60.0f;
}
bool Physics::IsStepDue() const
{
    return false;
}
void Physics::Step()
{
}
} // namespace Engine
