#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::AssetHashing {

// Marks for tools that tell by a hash whether content has changed. The game doesn't look at them.

/// Raising its version gives the template a new hash.
class ForceNewHash final : public Component {
public:
    int32_t version = 0;

    static void Describe(TypeDescription<ForceNewHash>& type);
};

/// The field counts although it isn't stored.
struct HashNonSerializedFieldAttribute { };
/// The field doesn't count.
struct NonHashedFieldAttribute { };

} // namespace KorvaneModules::AssetHashing
