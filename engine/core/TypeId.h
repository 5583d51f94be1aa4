#pragma once

#include <string>
#include <typeindex>

namespace Engine {

/// Identity of a C++ type: comparable, usable as a map key, known without registration.
using TypeId = std::type_index;

/// Full name with dots, "KorvaneModules.Quarlow.Element".
std::string TypeName(TypeId type);
/// Its last part, "Element".
std::string SimpleTypeName(TypeId type);

} // namespace Engine
