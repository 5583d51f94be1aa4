#pragma once

#include <memory>

namespace Engine {

class Camera;

/// Routes touches to the interface and keeps its geometry. Main thread only. The application makes it and runs it.
class UserInterface {
public:
    UserInterface();
    ~UserInterface();

    static UserInterface& Current();

    /// Press, drag, release and click for the finger notices of this frame.
    void RouteTouches();
    /// Sizes and geometry of all canvases.
    void Layout();
    /// Draws rectangles and touch targets; a development switch.
    void DrawRectangles() const;

private:
    friend class AlertBoard;
    friend class Canvas;
    friend class HitTester;
    friend class EventSystem;
    friend class Graphic;
    friend class Layout;
    friend class LayoutController;
    friend class TextLabel;
    struct State;
    std::unique_ptr<State> state;
};

} // namespace Engine
