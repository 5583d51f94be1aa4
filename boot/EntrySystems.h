#pragma once

#include "engine/core/TypeId.h"

#include <vector>

/// What the boot asks the container for, in this order. Every other system is built because one of these needs it.
std::vector<Engine::TypeId> EntrySystems();
