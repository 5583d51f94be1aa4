/*
 * Brings the engine's type names into the container's namespace. TypeInfo and Types are only
 * declared, so code that uses their members includes their header itself.
 */
#pragma once

#include "engine/core/TypeId.h"
#include "engine/types/AnyRef.h"
#include "foundation/EngineNames.h"

namespace Engine {
class TypeInfo;
class Types;
} // namespace Engine

namespace KorvaneModules::DI {

using Engine::AnyRef;
using Engine::SimpleTypeName;
using Engine::TypeId;
using Engine::TypeInfo;
using Engine::TypeName;
using Engine::Types;

} // namespace KorvaneModules::DI
