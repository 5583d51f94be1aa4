#pragma once

#include "runtime/device/ActivityManager.h"

namespace KorvanePellicor::InAppPurchase {

/// Keeps the return from the store's own screen from counting as the player's coming back to the game.
class ISessionHandler {
public:
    virtual ~ISessionHandler() = default;

    virtual void IgnoreNextResume() = 0;
    /// Once the store has answered. It may have done so without a screen, and then the next return is the player's.
    virtual void StopIgnoring() = 0;
};

class AndroidSessionHandler final : public ISessionHandler {
public:
    void IgnoreNextResume() override { ActivityManager::PushIgnoreNextOnResumeEventIfNoNewIntent(); }
    void StopIgnoring() override { ActivityManager::PopIgnoreNextOnResumeEventIfNoNewIntent(); }
};

class NullSessionHandler final : public ISessionHandler {
public:
    void IgnoreNextResume() override { }
    void StopIgnoring() override { }
};

} // namespace KorvanePellicor::InAppPurchase
