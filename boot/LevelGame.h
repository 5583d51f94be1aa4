#pragma once

#include "boot/LevelSound.h"
#include "engine/scene/Component.h"
#include "fibers/Fiber.h"
#include "level/runner/CoreLevelRunner.h"

#include <string>

/// Plays single levels without the game round them: the named one first, then the next in order of name after each that
/// is won, or the same again.
class LevelGame final : public Engine::Component {
public:
    LevelGame();

    void Play(std::string levelName);

    const Client::Quarlow::CoreLevelRunner& Runner() const { return runner; }
    /// The level that is set up, or empty.
    const std::string& LevelName() const { return levelName; }

private:
    Fibers::Routine PlayLevels();

    std::string levelName;
    LevelSound sound;
    Client::Quarlow::CoreLevelRunner runner;
    Fibers::Fiber fiber; // Last: it runs on what stands above.
};

/// Makes such a game in the scene. Needs the application. Throws when there is no such level.
LevelGame& StartLevelGame(const std::string& levelName);
