#include "engine/device/Window.h"

#include "engine/Application.h"
#include "engine/core/Guard.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/math/Numbers.h"
#include "engine/render/Renderer.h"

#include <SDL2/SDL.h>
#include <algorithm>
#include <cstdlib>
#include <optional>
#include <stdexcept>
#include <vector>

namespace Engine {

namespace {

/// By its place, whatever is written on it: four keys that steer have to lie as they do on a keyboard with W, A, S and
/// D, and a key has to be the same one when it is released, also if the layout has changed meanwhile.
std::optional<Key> KeyOf(SDL_Scancode place)
{
    const auto offset = [](Key first, int steps) { return static_cast<Key>(static_cast<int>(first) + steps); };
    if (place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z)
        return offset(Key::A, place - SDL_SCANCODE_A);
    if (place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_9)
        return offset(Key::Digit0, place - SDL_SCANCODE_1 + 1);
    if (place >= SDL_SCANCODE_F1 && place <= SDL_SCANCODE_F12)
        return offset(Key::F1, place - SDL_SCANCODE_F1);
    switch (place) {
    case SDL_SCANCODE_0:
        return Key::Digit0;
    case SDL_SCANCODE_LEFT:
        return Key::Left;
    case SDL_SCANCODE_RIGHT:
        return Key::Right;
    case SDL_SCANCODE_UP:
        return Key::Up;
    case SDL_SCANCODE_DOWN:
        return Key::Down;
    case SDL_SCANCODE_SPACE:
        return Key::Space;
    case SDL_SCANCODE_RETURN:
    case SDL_SCANCODE_KP_ENTER:
        return Key::Enter;
    case SDL_SCANCODE_ESCAPE:
        return Key::Escape;
    case SDL_SCANCODE_BACKSPACE:
        return Key::Backspace;
    case SDL_SCANCODE_TAB:
        return Key::Tab;
    case SDL_SCANCODE_LSHIFT:
    case SDL_SCANCODE_RSHIFT:
        return Key::Shift;
    case SDL_SCANCODE_LCTRL:
    case SDL_SCANCODE_RCTRL:
        return Key::Control;
    default:
        return std::nullopt;
    }
}

/// Those that the session names, null without any. Left to itself, the library falls back on one that shows nothing.
const char* DisplayDrivers()
{
    const auto isSet = [](const char* name) {
        const char* const value = std::getenv(name);
        return value && *value;
    };
    if (isSet("WAYLAND_DISPLAY"))
        return isSet("DISPLAY") ? "x11,wayland" : "wayland";
    return isSet("DISPLAY") ? "x11" : nullptr;
}

/// A phone's screen is higher than that of many a laptop.
void ShrinkToDisplay(int& width, int& height)
{
    constexpr int RoomForTitle = 48; // points
    SDL_Rect free = {};
    if (SDL_GetDisplayUsableBounds(0, &free) != 0 || free.w <= 0 || free.h <= RoomForTitle)
        return;
    const double factor =
        std::min({1.0, static_cast<double>(free.w) / width, static_cast<double>(free.h - RoomForTitle) / height});
    width = std::max(RoundToInt(width * factor), 1);
    height = std::max(RoundToInt(height * factor), 1);
}

void TellOfFocus(bool hasFocus)
{
    Application::FocusChanged().RaiseEach([](const auto& handler) { Guard::Run(handler); }, hasFocus);
}

[[noreturn]] void ThrowNoWindow(const std::string& step)
{
    throw std::runtime_error("The window can't be opened: " + step + " failed: " + SDL_GetError());
}

} // namespace

struct Window::Surface {
    WindowKind kind;
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    /// What touches the screen, by finger number; none: the number is free.
    std::vector<std::optional<SDL_FingerID>> fingers;
    bool mouseHeld = false;

    ~Surface()
    {
        if (context)
            SDL_GL_DeleteContext(context);
        if (window)
            SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    void TakeOverSize()
    {
        int width = 0;
        int height = 0;
        SDL_GL_GetDrawableSize(window, &width, &height);
        if (width > 0 && height > 0)
            Screen::SetSize(width, height);
    }

    /// From the window's points, y down, to the screen's pixels.
    Vector2 ToScreen(float x, float y) const
    {
        int width = 0;
        int height = 0;
        SDL_GetWindowSize(window, &width, &height);
        return {x / static_cast<float>(std::max(width, 1)) * static_cast<float>(Screen::Width()),
            (1.0f - y / static_cast<float>(std::max(height, 1))) * static_cast<float>(Screen::Height())};
    }

    int NumberOf(SDL_FingerID finger, bool isNew)
    {
        // The mouse is finger 0; a touch beside it gets the next number.
        size_t free = mouseHeld ? 1 : 0;
        for (size_t i = 0; i < fingers.size(); ++i) {
            if (fingers[i] == finger)
                return static_cast<int>(i);
        }
        if (!isNew)
            return -1;
        while (free < fingers.size() && fingers[free])
            ++free;
        fingers.resize(std::max(fingers.size(), free + 1));
        fingers[free] = finger;
        return static_cast<int>(free);
    }

    void LoseFocus()
    {
        fingers.clear();
        mouseHeld = false;
        Input::Current().CancelAll();
    }

    void Handle(const SDL_Event& event);
    void HandleWindow(const SDL_WindowEvent& event);
    void HandleFinger(const SDL_TouchFingerEvent& event);
    void HandleMouse(const SDL_Event& event);
};

Window::Window(WindowKind kind, const std::string& title, int width, int height)
    : surface(std::make_unique<Surface>())
{
    surface->kind = kind;
    const bool isVisible = kind != WindowKind::Offscreen;
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, isVisible ? DisplayDrivers() : "offscreen", SDL_HINT_OVERRIDE);
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        ThrowNoWindow("the video driver");
    SDL_StopTextInput(); // It is on from the start, and then keys go to the player's input method first.

    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // The renderer draws into a picture of its own; the window only receives it.
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    if (isVisible)
        ShrinkToDisplay(width, height);
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | (isVisible ? SDL_WINDOW_RESIZABLE : 0u);
    surface->window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, flags);
    if (!surface->window)
        ThrowNoWindow("creating it");
    surface->context = SDL_GL_CreateContext(surface->window);
    if (!surface->context)
        ThrowNoWindow("OpenGL ES 3");
    if (isVisible)
        SDL_GL_SetSwapInterval(1);
    if (kind == WindowKind::Visible)
        surface->TakeOverSize();
}

Window::~Window() = default;

void Window::Surface::HandleWindow(const SDL_WindowEvent& event)
{
    Application& application = Application::Current();
    switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        if (kind == WindowKind::Visible)
            TakeOverSize();
        break;
    case SDL_WINDOWEVENT_MINIMIZED:
        LoseFocus();
        application.SetPaused(true);
        break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED: // What filled the display comes back like this.
        application.SetPaused(false);
        break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
        LoseFocus();
        TellOfFocus(false);
        break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        TellOfFocus(true);
        break;
    default:
        break;
    }
}

void Window::Surface::HandleFinger(const SDL_TouchFingerEvent& event)
{
    const Vector2 position = {
        event.x * static_cast<float>(Screen::Width()), (1.0f - event.y) * static_cast<float>(Screen::Height())};
    const int number = NumberOf(event.fingerId, event.type == SDL_FINGERDOWN);
    if (number < 0)
        return;
    if (event.type == SDL_FINGERDOWN) {
        Input::Current().PostFingerDown(number, position);
    } else if (event.type == SDL_FINGERMOTION) {
        Input::Current().PostFingerMove(number, position);
    } else {
        fingers[static_cast<size_t>(number)].reset();
        Input::Current().PostFingerUp(number, position);
    }
}

void Window::Surface::HandleMouse(const SDL_Event& event)
{
    if (!fingers.empty() && fingers.front())
        return; // A real finger has the mouse's number.
    if (event.type == SDL_MOUSEMOTION) {
        Input::Current().PostFingerMove(
            0, ToScreen(static_cast<float>(event.motion.x), static_cast<float>(event.motion.y)));
        return;
    }
    const bool isDown = event.type == SDL_MOUSEBUTTONDOWN;
    if (event.button.button != SDL_BUTTON_LEFT || isDown == mouseHeld)
        return;
    mouseHeld = isDown;
    const Vector2 position = ToScreen(static_cast<float>(event.button.x), static_cast<float>(event.button.y));
    if (isDown)
        Input::Current().PostFingerDown(0, position, true);
    else
        Input::Current().PostFingerUp(0, position);
}

void Window::Surface::Handle(const SDL_Event& event)
{
    switch (event.type) {
    case SDL_QUIT: // The close button, SIGTERM and SIGINT.
        Application::Quit();
        break;
    case SDL_APP_DIDENTERBACKGROUND:
        LoseFocus();
        Application::Current().SetPaused(true);
        break;
    case SDL_APP_DIDENTERFOREGROUND:
        Application::Current().SetPaused(false);
        break;
    case SDL_WINDOWEVENT:
        HandleWindow(event.window);
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        if (const std::optional<Key> key = KeyOf(event.key.keysym.scancode); key && !event.key.repeat)
            Input::Current().PostKey(*key, event.type == SDL_KEYDOWN);
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        HandleFinger(event.tfinger);
        break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
    case SDL_MOUSEMOTION:
        HandleMouse(event);
        break;
    default:
        break;
    }
}

void Window::ReadEvents()
{
    SDL_Event event;
    while (SDL_PollEvent(&event) != 0)
        surface->Handle(event);
}

void Window::ShowPicture()
{
    if (surface->kind == WindowKind::Offscreen)
        return; // Whoever wants the picture asks the renderer.
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(surface->window, &width, &height);
    Renderer::Current().CopyToWindow(width, height);
    SDL_GL_SwapWindow(surface->window);
}

bool Window::HasDisplay()
{
    if (!DisplayDrivers())
        return false;
    // The name may be left over from a session that has ended.
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, DisplayDrivers(), SDL_HINT_OVERRIDE);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return false;
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return true;
}

} // namespace Engine

#if __has_feature(address_sanitizer)
// The software graphics driver stays loaded: unloaded, its own leaks can't be told from ours.
extern "C" int dlclose(void*)
{
    return 0;
}
#endif
