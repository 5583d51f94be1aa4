#pragma once

#include "engine/core/Event.h"

namespace Engine {

/// The Android phone that a desktop stands in for: its classes, as far as the game asks for them, with the values of
/// `DeviceFacts`, and the activity that the game runs in.
class StandInPhone {
public:
    static void AddClasses();

    /// Tells the scene's "ActivityManager" what becomes of the activity, by messages as a phone does.
    class Activity {
    public:
        explicit Activity(Event<bool>& focusChanged);
        /// From the background.
        void Return();

    private:
        Subscription focusChange;
    };
};

} // namespace Engine
