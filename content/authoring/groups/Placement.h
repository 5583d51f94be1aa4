#pragma once

#include "content/authoring/AuthoringNames.h"

#include <coroutine>
#include <iterator>
#include <utility>

namespace LevelEditing {

/// One slot of a pattern, relative to the group's object.
struct Placement {
    /// Into the group's ids, or its master children.
    int itemIndex = 0;
    Vector3 localPosition;
    Quaternion localRotation;

    void SetIndex(int index) { itemIndex = index; }
    void AddPosition(Vector3 offset) { localPosition += offset; }
    /// In the item's own frame.
    void AddRotation(Quaternion rotation) { localRotation = localRotation * rotation; }
    /// In the group's frame.
    void InsertRotation(Quaternion rotation) { localRotation = rotation * localRotation; }
    void SetRotation(Quaternion rotation) { localRotation = rotation; }
};

/// Placements that are worked out one at a time, as a loop takes them: the result of a function that `co_yield`s them.
/// To be walked once, while the group that gave it lives.
class Placements {
public:
    struct promise_type {
        Placement current;

        Placements get_return_object() { return Placements(Frame::from_promise(*this)); }
        std::suspend_always initial_suspend() { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always yield_value(const Placement& placement)
        {
            current = placement;
            return {};
        }
        void return_void() { }
        void unhandled_exception() { throw; }
    };
    using Frame = std::coroutine_handle<promise_type>;

    struct Iterator {
        Frame frame;

        Placement operator*() const { return frame.promise().current; }
        void operator++() { frame.resume(); }
        bool operator==(std::default_sentinel_t) const { return frame.done(); }
    };

    Placements(Placements&& other) noexcept
        : frame(std::exchange(other.frame, nullptr))
    {
    }
    ~Placements()
    {
        if (frame)
            frame.destroy();
    }

    Iterator begin()
    {
        frame.resume();
        return {frame};
    }
    std::default_sentinel_t end() const { return {}; }

private:
    explicit Placements(Frame frame)
        : frame(frame)
    {
    }

    Frame frame;
};

} // namespace LevelEditing
