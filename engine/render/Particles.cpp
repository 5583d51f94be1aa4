#include "engine/render/Particles.h"

namespace Engine {
void Particles::Advance(float)
{
}
} // namespace Engine
