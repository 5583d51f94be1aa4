#pragma once

#include "presentation/screens/IScreen.h"

namespace Client::Quarlow {

/// Shows nothing and takes no time: for a level that is tried again.
class EmptyScreenTransition final : public ::ScreenManagement::IScreenTransition {
public:
    Fibers::Routine In() override { co_return; }
    Fibers::Routine Out() override { co_return; }
};

} // namespace Client::Quarlow
