#pragma once

namespace KorvaneModules::Foundation {

/// Marks a class whose constants the game offers by name.
struct ConstantsTypeAttribute { };

} // namespace KorvaneModules::Foundation
