#include "engine/device/Window.h"

namespace Engine {
struct Window::Surface { };
Window::Window(WindowKind, const std::string&, int, int)
{
}
Window::~Window() = default;
void Window::ReadEvents()
{
}
void Window::ShowPicture()
{
}
} // namespace Engine
