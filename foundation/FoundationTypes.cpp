/*
 * Registers two packages, each as a module of its own that is filled by a separate function.
 */
#include "foundation/FoundationTypes.h"

#include "engine/types/Types.h"

using Engine::Types;

void RegisterFoundationTypes()
{
    RegisterAssetReferenceTypes(Types::AddModule("com.vudaradidave.foundation"));
    KorvaneModules::ComponentLifecycle::RegisterComponentLifecycleTypes(
        Types::AddModule("com.vudaradidave.component-lifecycle"));
}
