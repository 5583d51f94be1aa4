#pragma once

namespace Engine {
class SceneObject;
}

namespace KorvaneModules::Quarlow {
class Element;
}

namespace Client::Quarlow {

/// Puts a small model of the element into a frame of the interface, `size` canvas units high and wide. It is seen
/// through the camera that draws the layer "Portraits".
void AddPortrait(const KorvaneModules::Quarlow::Element& element, Engine::SceneObject& frame, float size);

} // namespace Client::Quarlow
