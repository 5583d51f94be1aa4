#pragma once

#include "foundation/EngineNames.h"

// The words of the engine layer that the audio core speaks. Its root namespace is its own.

namespace Quobelt::AudioCore {
using Engine::Component;
using Engine::Event;
using Engine::Handle;
using Engine::MakeRef;
using Engine::OrderedMap;
using Engine::OrderedSet;
using Engine::Ref;
using Engine::Subscription;
using Engine::TypeDescription;
} // namespace Quobelt::AudioCore
