#pragma once

#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "foundation/EngineNames.h"

namespace Client::UI {

/// Lets its object pop up out of nothing each time it is switched on. The object's authored scale is 1.
class PopIn final : public Component {
public:
    /// Seconds.
    float delay = 0.0f;

    void Enabled() override;
    void Disabled() override { fiber.Terminate(); }

    static void Describe(TypeDescription<PopIn>& type);

private:
    Fibers::Fiber fiber;
};

/// Makes something swell for a moment, to draw the eye. Its scale is 1 afterwards.
Fibers::Routine Pulse(Handle<Transform> transform, float largestScale);

} // namespace Client::UI
