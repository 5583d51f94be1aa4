/*
 * Lets a seeded monkey play the booted game once for each of four consecutive seeds. Rounds go on
 * until the time is up and nothing wanted is missing, with ten more minutes at most for the
 * second, and then the monkey settles up. A broken rule arrives as an exception, which the test
 * reports with the views on the screen.
 */
#include "tests/boot/monkey/Monkey.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/ranges.h>
#include <gmock/gmock.h>

namespace {

int FromEnvironment(const char* name, int otherwise)
{
    // An unset variable gives the default; a set one that doesn't begin with a number makes
    // std::stoi throw.
    const char* const value = std::getenv(name);
    return value ? std::stoi(value) : otherwise;
}

/// What a monkey has to have done, or its play proves little.
std::vector<std::string> Missed(const MonkeyPlay::Phone& phone)
{
    std::vector<std::string> wanted = {"win", "payment", "kill", "order to the service"};
    if (phone.HasEveryFeature())
        wanted.insert(wanted.end(), {"claim", "replay", "medal", "event reward"});
    std::erase_if(wanted, [&](const std::string& deed) { return phone.reached.contains(deed); });
    for (const char* const view : {"MainLevelsPreGameView", "TutorialOverlayView"}) {
        if (!phone.seen.contains(view))
            wanted.emplace_back(view);
    }
    return wanted;
}

class Monkey : public testing::TestWithParam<int> { };

} // namespace

/// Four seeds in a row are one player of each kind. Others hunt for new faults: MONKEY_SEED=5 ./test Monkey
TEST_P(Monkey, LeavesTheGamePlayableAndTheCoinsRight)
{
    // With MONKEY_SEED=5 the parameters 0 to 3 give the seeds 5 to 8.
    const int seed = FromEnvironment("MONKEY_SEED", 1) + GetParam();
    const auto minutes = static_cast<float>(FromEnvironment("MONKEY_MINUTES", 3));
    fmt::print("Seed {}\n", seed);

    MonkeyPlay::Monkey monkey(seed);
    const MonkeyPlay::Phone& phone = monkey.phone;
    const auto play = [&] {
        // With the default of 3 minutes, a play that misses something begins no new round after
        // 13.
        while (phone.MinutesPlayed() < minutes || (!Missed(phone).empty() && phone.MinutesPlayed() < minutes + 10))
            monkey.PlayRound();
        monkey.SettleUp();
    };
    EXPECT_NO_THROW(play()) << fmt::format("with {}", phone.ShownViews());
    EXPECT_THAT(Missed(phone), testing::IsEmpty());
    fmt::print(
        "Reached in {:.1f} minutes: {}\nSeen: {}\n", phone.MinutesPlayed(), phone.reached, fmt::join(phone.seen, " "));
}

INSTANTIATE_TEST_SUITE_P(Monkey, Monkey, testing::Range(0, 4));
