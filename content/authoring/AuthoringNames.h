/*
 * Brings the words of the engine and of KorvaneModules::Quarlow into LevelEditing, so that the
 * tools can use them without their namespaces.
 */
#pragma once

#include "engine/math/Box.h"
#include "engine/math/Color.h"
#include "engine/math/Quaternion.h"
#include "foundation/EngineNames.h"

// The words of other roots that all authoring tools speak.

namespace KorvaneModules::Quarlow {
// Only declared here: code that looks inside an Element or calls the database has to include their
// headers itself.
class Element;
class IElementsDatabase;
} // namespace KorvaneModules::Quarlow

namespace LevelEditing {
using Engine::Box;
using Engine::Color;
using Engine::Component;
using Engine::Handle;
using Engine::MakeRef;
using Engine::OrderedMap;
using Engine::OrderedSet;
using Engine::Quaternion;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Transform;
using Engine::TypeDescription;
using Engine::Vector2;
using Engine::Vector3;
using KorvaneModules::Quarlow::Element;
using KorvaneModules::Quarlow::IElementsDatabase;
} // namespace LevelEditing
