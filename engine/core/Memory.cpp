/*
 * Asks glibc to return free heap memory to the system; without glibc the call does nothing.
 */
#include "engine/core/Memory.h"

#include <malloc.h>

namespace Engine {

void Memory::GiveBackUnused()
{
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

} // namespace Engine
