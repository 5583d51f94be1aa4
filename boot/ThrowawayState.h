#pragma once

#include <string>

/// Every start of the game changes what is stored. While this lives, the game keeps its state in a folder of its own,
/// which goes with it, and the player's stays as it is. Made before the application, and ended after it.
class ThrowawayState {
public:
    enum class Content { Empty, CopyOfPlayers };

    explicit ThrowawayState(Content content);
    ~ThrowawayState();
    ThrowawayState(const ThrowawayState&) = delete;

private:
    std::string folder;
};
