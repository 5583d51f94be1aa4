/*
 * Adds the fiber controller type to the module that the caller hands in.
 */
#include "fibers/FiberTypes.h"

#include "engine/types/TypeModule.h"
#include "fibers/FiberCtrl.h"

namespace Fibers {

void RegisterFiberTypes(Engine::TypeModule& module)
{
    module.Add<FiberCtrl>();
}

} // namespace Fibers
