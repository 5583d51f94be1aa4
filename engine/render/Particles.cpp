#include "engine/render/Particles.h"

namespace Engine {
void Particles::Advance(float)
{
}
Box Particles::WorldBox() const
{
    return {};
}
void Particles::Enabled()
{
}
void Particles::Disabled()
{
}
void Drawer::Enabled()
{
}
void Drawer::Disabled()
{
}
} // namespace Engine
