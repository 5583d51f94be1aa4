#pragma once

#include "content/authoring/LevelPilot.h"
#include "engine/testing/TestHost.h"
#include "tests/level/runner/LevelGame.h"

/// Plays a level by touch, where the pilot steers.
class LevelBot {
public:
    LevelBot(Engine::TestHost& host, const std::string& levelName);
    ~LevelBot();

    /// One frame.
    void Step();
    /// Until the level has an end or the limit is reached; seconds.
    Client::Quarlow::CoreLevelRunnerState Play(float limit);

    LevelGame& Game() const { return game; }

private:
    Engine::TestHost& host;
    LevelGame& game;
    Client::Quarlow::LevelPilot pilot;
    Engine::Vector2 finger;
};
