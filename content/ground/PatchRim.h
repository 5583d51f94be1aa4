#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

#include <cstdint>
#include <optional>

namespace Code::Client::Quarlow {

/// Tells the material of the `MapPatch` beside it where the patch ends, so that its shader can draw a kerb there.
class PatchRim final : public Component {
public:
    void LateUpdate() override;

    static void Describe(TypeDescription<PatchRim>& type);

private:
    std::optional<uint32_t> toldRevision; // of the patch's mesh
};

} // namespace Code::Client::Quarlow
