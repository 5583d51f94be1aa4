#pragma once

#include "engine/core/TypeId.h"

#include <vector>

/// Makes the twenty systems of a toy railway known and lists them, as `DIContainer` takes them. The last one drives the
/// trains and needs all others.
std::vector<Engine::TypeId> RegisterToyRailway();
