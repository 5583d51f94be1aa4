#pragma once

#include "engine/device/Alert.h"
#include "engine/input/Input.h"
#include "engine/ui/internal/AlertBoard.h"

namespace Engine {

/// The open alerts of the application, and what the player does to the one in front: a press and a release on a button
/// answer with it, Enter and Space with the highlighted one, which Tab and the arrows move; Escape dismisses.
class Alerts final : public IModalInput {
public:
    Alerts();
    ~Alerts() override;
    Alerts(const Alerts&) = delete;

    /// Null without an application.
    static Alerts* Current();

    void Open(const Ref<Alert>& alert);
    Ref<Alert> Front();
    /// Dismisses all, and those that are still to come.
    void Close();

    /// Of the one in front; empty without one.
    AlertBoard::Picture Draw();

    void Touch(const FingerNotice& notice) override;
    void KeyDown(Key key) override;

private:
    struct Shown {
        Ref<Alert> alert;
        size_t highlighted = 0;
        std::optional<size_t> pressed;
        int pressingFinger = 0;
    };

    /// Null while none is open.
    Shown* FrontShown();

    std::vector<Shown> open; // the last one is in front
    bool isClosed = false;
};

} // namespace Engine
