#pragma once

namespace Engine {

class Memory {
public:
    /// Hands what was freed back to the system; by itself the process stays as large as it ever was. Takes some
    /// milliseconds, so it is for moments in which nothing moves.
    static void GiveBackUnused();
};

} // namespace Engine
