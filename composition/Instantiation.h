#pragma once

#include "composition/Names.h"

#include <span>

// What everybody needs who builds systems from what their classes have registered.

namespace KorvaneModules::DI {

/// Whether one can be made: classes that tell nothing of their constructor have to do without arguments.
bool HasConstructor(const TypeInfo& type);

/// Of a class that has a constructor, with one argument for each parameter.
AnyRef Instantiate(const TypeInfo& type, std::span<const AnyRef> arguments);

/// What a builder builds. Builders are named after their system; only one that isn't has to be made, without any
/// service, to tell. Throws when that fails.
const TypeInfo& SystemTypeOf(const TypeInfo& builder);

} // namespace KorvaneModules::DI
