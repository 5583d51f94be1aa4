#pragma once

#include <source_location>
#include <string>

namespace Fibers {

/// "LevelFlow::Play (LevelFlow.cpp:120)".
std::string PlaceText(const std::source_location& place);

} // namespace Fibers
