#pragma once

namespace Engine {

/// Something that is under way elsewhere: a request, a load, work on another thread. Asked once per frame.
class Awaitable {
public:
    virtual ~Awaitable() = default;
    /// Without side effect; once true it stays true.
    virtual bool IsDone() const = 0;
};

} // namespace Engine
