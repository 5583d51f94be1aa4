/*
 * Posts SDL key events to a window and checks that the place of a key counts, not its letter, and
 * that text input is off at the start.
 */
#include "engine/input/Input.h"
#include "engine/testing/TestHost.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

using namespace Engine;

TEST(Window, KeysCountByTheirPlaceAndGoToNoInputMethodFirst)
{
    TestHost host({.withPictures = true});
    EXPECT_FALSE(SDL_IsTextInputActive());

    const auto post = [&](SDL_EventType change, SDL_Scancode place, SDL_Keycode letter) {
        SDL_Event event = {};
        event.type = change;
        event.key.keysym = {place, letter};
        SDL_PushEvent(&event);
        host.Step();
    };
    post(SDL_KEYDOWN, SDL_SCANCODE_W, SDLK_z); // on a French keyboard
    EXPECT_EQ(Input::VerticalAxis(), 1.0f);
    // The release carries another letter than the press and still has to let the same key go.
    post(SDL_KEYUP, SDL_SCANCODE_W, SDLK_w); // The layout has changed meanwhile.
    EXPECT_EQ(Input::VerticalAxis(), 0.0f);
}
