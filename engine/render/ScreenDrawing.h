#pragma once

namespace Engine {

/// Lets frames go by undrawn where nobody watches: without a graphics card the picture costs far more than the rest of
/// a frame. The screen keeps its last picture meanwhile. Main thread only.
class ScreenDrawing {
public:
    static bool IsOn() { return isOn; }
    static void SetOn(bool value) { isOn = value; }

private:
    static inline bool isOn = true;
};

} // namespace Engine
