#pragma once

namespace Engine {

// Attributes of a registered class: static functions that the application calls once in each run, in the order of
// registration, each under its own guard.
//
//     type.Static().Attribute(Engine::ResetHook{&Scores::Forget});

/// Before the first scene is made.
struct ResetHook {
    void (*call)();
};

/// When the objects of the first scene have been created, before the first frame.
struct FirstSceneHook {
    void (*call)();
};

} // namespace Engine
