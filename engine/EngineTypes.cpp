#include "engine/EngineTypes.h"

#include "engine/core/TypeModule.h"
#include "engine/resources/DataAsset.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace Engine {

void RegisterEngineTypes(TypeModule& module)
{
    module.Add<Component, Transform, DataAsset>();
}

} // namespace Engine
