#pragma once

#include <functional>
#include <memory>

/// Brings work of other threads to the main thread, in order and with the next frame. What still waits when this dies
/// is dropped, so actions may point to its owner. Made and ended on the main thread.
class MainThreadDispatcher {
public:
    static MainThreadDispatcher Create() { return {}; }

    int MainThreadId() const { return mainThreadId; }

    // From any thread.
    bool IsOnMainThread() const;
    void Enqueue(std::function<void()> action) const;

private:
    MainThreadDispatcher();

    const int mainThreadId;
    const std::shared_ptr<const bool> life = std::make_shared<bool>();
};
