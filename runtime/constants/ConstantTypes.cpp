/*
 * Adds the interfaces and classes for constants and build properties to the given type module; the
 * two interfaces stand before the classes that implement them.
 */
#include "runtime/RuntimeTypes.h"

#include "engine/types/TypeModule.h"
#include "runtime/constants/BuildProperties.h"
#include "runtime/constants/BuildSupportSystem.h"
#include "runtime/constants/ConstantsProvider.h"
#include "runtime/constants/IConstantsProvider.h"

void RegisterConstantTypes(Engine::TypeModule& module)
{
    using namespace KorvaneModules;
    module.Add<Foundation::IConstantsProvider, Foundation::ConstantsProvider, BuildSupport::IBuildProperties,
        BuildSupport::BuildProperties, BuildSupport::BuildSupportSystem, BuildSupport::BuildSupportSystemBuilder>();
}
