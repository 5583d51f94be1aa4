#pragma once

#include "foundation/EngineNames.h"

namespace KorvaneModules::CanvasViewPresentation {

class CanvasViewSettings {
public:
    /// Width and height that views are laid out for. A view takes it when it is shown, unless its canvas has a scale of
    /// its own.
    static Vector2 Resolution() { return resolution; }
    static void SetReferenceResolution(Vector2 value) { resolution = value; }

    static void Describe(TypeDescription<CanvasViewSettings>& type);

private:
    static constexpr Vector2 UsualResolution = {1284.0f, 2778.0f};
    static inline Vector2 resolution = UsualResolution;
};

} // namespace KorvaneModules::CanvasViewPresentation
