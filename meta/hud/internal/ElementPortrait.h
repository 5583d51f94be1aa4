#pragma once

#include "meta/hud/internal/HudNames.h"

namespace Client::Quarlow {

/// Paints the meshes of a template, seen from the front and a little from above, as large as they fit into a square
/// texture with a clear background. Needs no graphics device; only the colours of the vertices count.
Ref<Engine::Texture> PaintPortrait(const SceneObject& objectTemplate, int pixels);

} // namespace Client::Quarlow
