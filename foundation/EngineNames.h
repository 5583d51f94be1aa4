#pragma once

#include "engine/core/Event.h"
#include "engine/core/Handle.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/OrderedSet.h"
#include "engine/core/Ref.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/types/AnyRef.h"

// The engine layer's words that the whole game speaks, brought into the three root namespaces that hold most of it.
// docs/style.md lists the others. Everything else of the engine layer is written with its namespace.

namespace Engine {
class Component;
class SceneObject;
class Transform;
template <class T> class TypeDescription;
} // namespace Engine

namespace KorvaneModules {
using Engine::Component;
using Engine::Event;
using Engine::Handle;
using Engine::MakeRef;
using Engine::OrderedMap;
using Engine::OrderedSet;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Subscription;
using Engine::Transform;
using Engine::TypeDescription;
using Engine::Vector2;
using Engine::Vector3;
} // namespace KorvaneModules

namespace Client {
using Engine::Component;
using Engine::Event;
using Engine::Handle;
using Engine::MakeRef;
using Engine::OrderedMap;
using Engine::OrderedSet;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Subscription;
using Engine::Transform;
using Engine::TypeDescription;
using Engine::Vector2;
using Engine::Vector3;
} // namespace Client

namespace Code {
using Engine::Component;
using Engine::Event;
using Engine::Handle;
using Engine::MakeRef;
using Engine::OrderedMap;
using Engine::OrderedSet;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Subscription;
using Engine::Transform;
using Engine::TypeDescription;
using Engine::Vector2;
using Engine::Vector3;
} // namespace Code
