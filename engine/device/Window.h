#pragma once

#include <memory>
#include <string>

namespace Engine {

enum class WindowKind {
    Visible, // the screen is as large as the window
    Stretched, // the screen keeps its size, and its picture fills the window
    Offscreen,
};

/// The window with its graphics context, or an off-screen surface. Feeds input, focus, pause and the close button to
/// the application.
class Window {
public:
    /// Throws with a plain message when it can't be opened.
    Window(WindowKind kind, const std::string& title, int width, int height);
    ~Window();

    /// Passes on everything that happened since the last frame.
    void ReadEvents();
    void ShowPicture();
    /// Whether a visible one can be opened.
    static bool HasDisplay();

private:
    struct Surface;
    std::unique_ptr<Surface> surface;
};

} // namespace Engine
