#pragma once

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::Validation {

/// Field attribute: content may leave it without a value. `.Stored<&View::icon>("icon", Engine::Optional)` gives it.
using OptionalSerializedField = Engine::OptionalField;

} // namespace KorvaneModules::Validation
