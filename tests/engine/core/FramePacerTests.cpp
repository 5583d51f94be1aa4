#include "engine/core/FramePacer.h"

#include "engine/FramePhases.h"
#include "engine/math/Random.h"
#include "engine/testing/TestHost.h"

#include <gtest/gtest.h>

#include <cmath>
#include <optional>
#include <utility>

using namespace Engine;

namespace {

struct Screen {
    double picturesPerSecond;
    double work; // milliseconds a frame
};

struct Play {
    int unevenFrames = 0; // without a physics step, or with several: things stand still, or go twice as far
    int missedPictures = 0; // rounds of the screen that showed the picture before again
    double framesPerSecond = 0.0;
};

/// Plays on a screen that takes a picture at the end of each of its rounds. Frames begin up to 0.6 ms late.
Play PlayOn(const Screen& screen, int frames)
{
    TestHost host;
    FramePacer pacer;
    SeededRandom chance(1);
    const double round = 1.0 / screen.picturesPerSecond;

    Play play;
    int steps = 0;
    const Subscription counting =
        FramePhases::Ended().Subscribe([&](FramePhase phase) { steps += phase == FramePhase::Physics ? 1 : 0; });
    double due = 1.0;
    std::optional<double> lastBegin;
    double lastRound = 0.0;
    for (int frame = 0; frame < frames; ++frame) {
        const double begin = due + chance.NextDouble() * 0.0006;
        host.Step(static_cast<float>(lastBegin ? begin - *lastBegin : 1.0 / 60.0));
        play.unevenFrames += std::exchange(steps, 0) != 1 ? 1 : 0;
        lastBegin = begin;

        const double shownIn = std::ceil((begin + screen.work / 1000.0) / round);
        if (frame > 0)
            play.missedPictures += static_cast<int>(shownIn - lastRound) - 1;
        lastRound = shownIn;
        const FramePacer::Time shown{
            std::chrono::duration_cast<FramePacer::Time::duration>(std::chrono::duration<double>(shownIn * round))};
        due = std::chrono::duration<double>(pacer.NextFrame(shown, 60).time_since_epoch()).count();
    }
    play.framesPerSecond = (frames - 1) / (*lastBegin - 1.0);
    return play;
}

} // namespace

TEST(FramePacer, LeavesThePaceToScreensOfNearlySixtyPicturesAndPlaysEvenlyThere)
{
    const int frames = 5200;
    for (const double rate : {59.79, 59.94, 59.98, 60.0, 60.02, 60.05, 60.3}) {
        for (const double work : {2.0, 14.0}) {
            SCOPED_TRACE(testing::Message() << rate << " Hz, " << work << " ms of work");
            const Play play = PlayOn({rate, work}, frames);
            // Over the whole time the screen has shown so many pictures more or fewer than there are steps.
            const double apart = std::abs(rate - 60.0) / 60.0 * frames;
            EXPECT_LE(play.unevenFrames, std::ceil(apart));
            EXPECT_EQ(play.missedPictures, 0);
        }
    }
}

TEST(FramePacer, HoldsFasterScreensToSixtyFrames)
{
    const Screen screens[] = {{75.0, 5.0}, {90.0, 8.0}, {119.88, 5.0}, {144.0, 5.0}, {144.0, 8.0}, {144.0, 10.0},
        {165.0, 10.0}, {240.0, 5.0}, {1000.0, 5.0}};
    for (const Screen& screen : screens) {
        SCOPED_TRACE(testing::Message() << screen.picturesPerSecond << " Hz, " << screen.work << " ms of work");
        const Play play = PlayOn(screen, 2000);
        EXPECT_NEAR(play.framesPerSecond, 60.0, 0.1);
        EXPECT_LE(play.unevenFrames, 1);
    }
}
