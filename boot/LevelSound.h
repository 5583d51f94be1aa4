#pragma once

#include <memory>

/// The game's sounds and music for levels that are played without the game round them.
class LevelSound {
public:
    LevelSound();
    ~LevelSound();

    void PlayLevelMusic();

private:
    struct Parts;
    std::unique_ptr<Parts> parts;
};
