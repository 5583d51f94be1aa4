#pragma once

#include "engine/core/Handle.h"

#include <vector>

namespace Engine {

class Animated;

/// The enabled timeline players and animators, in order of enabling. They enter and leave by themselves. The
/// application makes it and runs it.
class Animations {
public:
    Animations();
    ~Animations();
    Animations(const Animations&) = delete;

    static void Add(Animated& animated);
    static void Remove(Animated& animated);

    /// Each under its own guard.
    void Advance(float seconds);

private:
    std::vector<Handle<Animated>> all;
};

} // namespace Engine
