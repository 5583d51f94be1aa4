#pragma once

namespace Engine {

/// Shows over the picture what can't be seen otherwise. F10: colliders, F11: rectangles with touch targets, F12: the
/// list of cameras. Development builds only.
class DeveloperView {
public:
    /// Heeds the keys of this frame and draws what is switched on.
    void RunFrame();

private:
    static void ListCameras();

    bool showsColliders = false;
    bool showsRectangles = false;
    bool showsCameras = false;
};

} // namespace Engine
