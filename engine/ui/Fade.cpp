/*
 * Describes the fade to the type system, with `alpha` stored.
 */
#include "engine/ui/Fade.h"

#include "engine/types/TypeDescription.h"

namespace Engine {

void Fade::Describe(TypeDescription<Fade>& type)
{
    type.Is<Component>().Stored<&Fade::alpha>("alpha");
}

} // namespace Engine
