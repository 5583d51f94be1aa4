#pragma once

#include "runtime/device/ActivityManager.h"

namespace KorvanePellicor::InAppPurchase {

/// Keeps the return from the store's own screen from counting as the player's coming back to the game.
class ISessionHandler {
public:
    virtual ~ISessionHandler() = default;

    virtual void IgnoreNextResume() = 0;
};

class AndroidSessionHandler final : public ISessionHandler {
public:
    void IgnoreNextResume() override { ActivityManager::PushIgnoreNextOnResumeEventIfNoNewIntent(); }
};

class NullSessionHandler final : public ISessionHandler {
public:
    void IgnoreNextResume() override { }
};

} // namespace KorvanePellicor::InAppPurchase
