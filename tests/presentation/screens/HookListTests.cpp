/*
 * Drives hook lists on a manual fiber and checks in which order the hooks' routines run. Work
 * writes its beginning and its end into heard with one frame in between, so two hooks that
 * overlapped would show up as mixed entries. Run steps the fixture's one fiber until a walk is
 * over, while the last test steps it by hand to stop halfway.
 */
#include "presentation/screens/HookList.h"

#include "fibers/Fiber.h"

#include <gmock/gmock.h>
#include <memory>
#include <string>

using namespace KorvaneModules::PuzzleGames::GameCore;
using Fibers::Routine;
using testing::ElementsAre;

namespace {

struct HookLists : testing::Test {
    Routine Work(std::string name)
    {
        heard.push_back(name + " begins");
        co_yield Fibers::NextFrame;
        heard.push_back(name + " ends");
    }
    /// How many frames it takes.
    int Run(Routine walk)
    {
        fiber.Start(std::move(walk));
        int frames = 0;
        // The step that ends the walk gives false and is not counted, so an empty list takes 0
        // frames.
        while (fiber.Step())
            ++frames;
        return frames;
    }

    std::vector<std::string> heard;
    Fibers::Fiber fiber{Fibers::FiberBucket::Manual};
};

} // namespace

TEST_F(HookLists, RunInOrderEachToItsEndAndLoseOnlyTheFirstOccurrence)
{
    HookList<std::string, int> list;
    EXPECT_EQ(Run(list.InvokeAll("", 0)), 0);
    const Hook<std::string, int> twice = [this](const std::string& text, int) { return Work(text); };
    list.Register(twice);
    list.Register([this](const std::string&, int number) { return Work(std::to_string(number)); });
    list.Register([](const std::string&, int) { return Routine(); });
    list.Register(twice);
    EXPECT_EQ(Run(list.InvokeAll("a", 7)), 4);
    EXPECT_THAT(heard, ElementsAre("a begins", "a ends", "7 begins", "7 ends", "a begins", "a ends"));

    list.Unregister(twice);
    // Without its first entry the list is number, empty, twice, which puts the remaining one at
    // index 2.
    EXPECT_EQ(std::ranges::find(list, twice) - list.begin(), 2);
    list.Unregister(twice);
    list.Unregister(twice);
    EXPECT_EQ(list.end() - list.begin(), 2);
}

TEST_F(HookLists, ABreakableOneStopsBehindTheHookThatAsksForIt)
{
    BreakableHookList<int> list;
    for (const int own : {1, 2, 3}) {
        list.Register([this, own](int last, const BreakOut& breakOut) {
            // With last = 2 the second hook sets the value before its Work starts; that Work still
            // runs to its end, and the third hook is not called.
            breakOut->value |= own == last;
            return Work(std::to_string(own));
        });
    }
    const auto breakOut = Engine::MakeRef<Fibers::EnumeratorResult<bool>>();
    Run(list.InvokeAll(2, breakOut));
    EXPECT_THAT(heard, ElementsAre("1 begins", "1 ends", "2 begins", "2 ends"));

    heard.clear();
    list.UnRegister(*list.begin());
    Run(list.InvokeAll(3, breakOut)); // Nobody has reset it.
    EXPECT_THAT(heard, ElementsAre("2 begins", "2 ends"));
}

TEST_F(HookLists, WalkOverACopySoAHookMayUnregisterItselfAndAWalkMayEndInTheMiddle)
{
    auto list = std::make_unique<HookList<>>();
    list->Register([&, name = std::string("a name that lies on the heap")] {
        // The closure reads name after taking itself out of the list, so the walk has to hold a
        // copy of it.
        list->Unregister(*list->begin());
        return Work(name);
    });
    list->Register([&] {
        list.reset();
        return Work("second");
    });
    list->Register([this] { return Work("third"); });
    const size_t routines = Routine::LivingCount();
    fiber.Start(list->InvokeAll());
    for (int i = 0; i < 3; ++i)
        fiber.Step();
    fiber.Terminate();
    EXPECT_EQ(heard.back(), "third begins");
    EXPECT_EQ(Routine::LivingCount(), routines);
}
