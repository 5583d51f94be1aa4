#pragma once

#include "engine/scene/Component.h"
#include "fibers/Routine.h"
#include "foundation/EngineNames.h"

#include <string>

namespace Engine {
class Image;
}

namespace Client::Quarlow::Boosters {

/// A booster's bar without a button, for a view that only shows how long it still runs.
class ViewBooster final : public Component {
public:
    std::string id;
    Handle<Engine::Image> progressBar;

    const std::string& Id() const { return id; }
    /// From full to empty in that many seconds.
    Fibers::Routine RunAnimatingProgressBar(float duration);

    static void Describe(TypeDescription<ViewBooster>& type);
};

} // namespace Client::Quarlow::Boosters
