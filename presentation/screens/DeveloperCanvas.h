#pragma once

#include "engine/ui/Canvas.h"
#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::CanvasViewPresentation {

/// For displays of developers, which are no views: they stay in front of all screens, and the game doesn't know of
/// them.
class DeveloperCanvas {
public:
    /// An empty canvas. It and its camera lie below a new object of that name.
    static Engine::Canvas& Create(std::string name, SceneObject* parent = nullptr);
};

} // namespace KorvaneModules::CanvasViewPresentation
