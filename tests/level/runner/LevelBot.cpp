/*
 * Plays a level with one finger that stays down from construction to destruction; its distance
 * from the first touch carries the pilot's direction.
 */
#include "tests/level/runner/LevelBot.h"

#include "level/world/ILevelPlayServices.h"

using Engine::Vector2;

namespace {

constexpr Vector2 FirstTouch = {270.0f, 300.0f};
constexpr float FullDrag = 60.0f; // pixels

} // namespace

LevelBot::LevelBot(Engine::TestHost& host, const std::string& levelName)
    : host(host)
    , game(StartLevelGame(levelName))
    , finger(FirstTouch)
{
    host.Step();
    host.Step();
    host.TouchDown(FirstTouch);
}

LevelBot::~LevelBot()
{
    host.TouchUp(finger);
}

void LevelBot::Step()
{
    // Measured from the first touch, not from the last place, so that drags don't add up from
    // frame to frame.
    finger = FirstTouch + pilot.Steer(*game.Runner().LevelPlayServices()) * FullDrag;
    host.TouchMove(finger);
    host.Step();
}

Client::Quarlow::CoreLevelRunnerState LevelBot::Play(float limit)
{
    for (int frame = 0; frame < static_cast<int>(limit * 60.0f); ++frame) {
        Step();
        if (game.Runner().State() != Client::Quarlow::CoreLevelRunnerState::Undefined)
            break;
    }
    return game.Runner().State();
}
