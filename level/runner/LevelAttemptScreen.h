#pragma once

#include "presentation/screens/IScreen.h"

namespace Client::Quarlow {

/// The current screen for as long as an attempt lasts. It shows nothing itself.
class LevelAttemptScreen final : public ScreenManagement::IScreen {
public:
    void Entered() override { enteredScreen = true; }
    void Exited() override { exitedScreen = true; }

    bool EnteredScreen() const { return enteredScreen; }
    bool ExitedScreen() const { return exitedScreen; }
    void Reset() { enteredScreen = exitedScreen = false; }

private:
    bool enteredScreen = false;
    bool exitedScreen = false;
};

} // namespace Client::Quarlow
