#pragma once

#include "engine/testing/TestHost.h"
#include "tests/level/runner/LevelGame.h"

namespace KorvaneModules::Quarlow {
class Element;
}

/// Plays a level by touch as a child would: always to the nearest thing that fits, goals first.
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
    bool Wants(const KorvaneModules::Quarlow::Element& element) const;
    void ChooseTarget();

    Engine::TestHost& host;
    LevelGame& game;
    Engine::Handle<KorvaneModules::Quarlow::Element> target;
    int framesOnTarget = 0;
    Engine::Vector2 finger;
};
