#pragma once

#include "runtime/tools/Bezier.h"

namespace Code::Curves {

/// The authoring tools bend their curves as the game does.
using KorvaneModules::RuntimeTools::Bezier;

} // namespace Code::Curves
