/*
 * A FullScreenManager keeps a stack of screen owners, and these tests check in which order owners,
 * transition and hooks are called when its top changes. All of them write into one diary, so a
 * single list shows how their calls interleave. Changes are routines that Run steps by hand,
 * counting the frames they take, while the instant forms are plain calls.
 */
#include "presentation/screens/FullScreenManager.h"

#include "composition/DIContainer.h"
#include "fibers/Fiber.h"
#include "presentation/screens/FullScreenSystemBuilder.h"

#include <gmock/gmock.h>
#include <string>

using namespace KorvaneModules;
using namespace KorvaneModules::PuzzleGames::GameCore;
using Fibers::Routine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Diary = std::vector<std::string>;

// The line is taken by value and the diary as a pointer, so the coroutine holds nothing that ends
// with the caller's expression. It finishes without taking a frame.
Routine Note(Diary* diary, std::string line)
{
    diary->push_back(line);
    co_return;
}

struct NotingOwner final : IFullScreenOwner {
    NotingOwner(Diary& diary, std::string name)
        : diary(diary)
        , name(std::move(name))
    {
    }
    Routine ScreenAcquired() override
    {
        // The frame before the note shows whether the manager really waits: if it didn't, "ready"
        // would be written ahead of "acquired".
        co_yield Fibers::NextFrame;
        diary.push_back(name + " acquired");
    }
    void ScreenLost() override { diary.push_back(name + " lost"); }
    void ScreenReady() override { diary.push_back(name + " ready"); }

    Diary& diary;
    std::string name;
};

struct NotingTransition final : IFullScreenTransition {
    Routine TransitionOut() override { return Note(&diary, "out"); }
    Routine TransitionIn() override { return Note(&diary, "in"); }
    void FullyOut() override { diary.emplace_back("fully out"); }

    Diary diary;
};

struct FullScreenStack : testing::Test {
    FullScreenStack()
    {
        const auto hook = [this](const char* place) {
            // The text is put together when the hook is called, so the name after "on" is the top
            // of the stack at that very point of the change.
            return [this, place](const ChangeInfo& change) {
                return Note(&transition->diary,
                    place + NameOf(change.PreviousOwner) + NameOf(change.NextOwner) + " on " + NameOf(manager.Top()));
            };
        };
        manager.PreChange().Register(hook("pre "));
        manager.MidChange().Register(hook("mid "));
        manager.PostChange().Register(hook("post "));
    }
    static std::string NameOf(const Ref<IFullScreenOwner>& owner)
    {
        return owner ? Engine::Cast<NotingOwner>(owner)->name : "-";
    }
    /// How many frames it takes.
    static int Run(Routine change)
    {
        int frames = 0;
        // The Manual bucket keeps the host from stepping the fiber. Each Step that leaves it
        // unfinished counts as a frame, so a change with one wait gives 1.
        for (Fibers::Fiber fiber(std::move(change), Fibers::FiberBucket::Manual); fiber.Step();)
            ++frames;
        return frames;
    }
    Diary Heard() const { return std::exchange(transition->diary, {}); }

    // Has to come before the owners and the manager: the owners keep a reference to its diary, and
    // the manager is built with it.
    Ref<NotingTransition> transition = MakeRef<NotingTransition>();
    Ref<IFullScreenOwner> a = MakeRef<NotingOwner>(transition->diary, "A");
    Ref<IFullScreenOwner> b = MakeRef<NotingOwner>(transition->diary, "B");
    FullScreenManager manager{transition};
};

} // namespace

TEST_F(FullScreenStack, ChangesBehindTheTransitionAlsoToTheSameOwnerAndToNone)
{
    // Puts A on the stack without a word, so the diary begins with the push. The top changes
    // between "A lost" and the mid hook, and the one frame comes from B's ScreenAcquired.
    manager.PrepareStackWithoutNotifications({a});
    EXPECT_EQ(Run(manager.Push(b)), 1);
    EXPECT_THAT(Heard(),
        ElementsAre(
            "pre AB on A", "out", "A lost", "fully out", "mid AB on B", "B acquired", "in", "post AB on B", "B ready"));
    EXPECT_EQ(Run(manager.ChangeToSameScreen()), 2);
    Run(manager.Pop());
    Heard();
    // The last owner leaves, so the mid and post hooks see an empty stack and nobody is acquired.
    // Popping once more does nothing and takes no frame.
    Run(manager.Pop());
    EXPECT_THAT(Heard(), ElementsAre("pre A- on A", "out", "A lost", "fully out", "mid A- on -", "in", "post A- on -"));

    EXPECT_EQ(Run(manager.Pop()), 0);
    manager.PopInstantly();
    EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(FullScreenStack, TheInstantFormsCallNoHookAndTakeNoFrame)
{
    manager.PushInstantly(b);
    EXPECT_THAT(Heard(), ElementsAre("fully out", "B acquired", "B ready"));
    // Only the new top is told, although three entries are put on the stack and B was on top
    // before.
    manager.PrepareStackImmediately({a, b, a});
    EXPECT_THAT(Heard(), ElementsAre("A acquired", "A ready"));
    // The stack is A, B, A with the top last. Taking out the lower A leaves B, A, so A is lost and
    // acquired again, and the next pop uncovers B.
    manager.PopInstantly(); // The lower A goes.
    EXPECT_THAT(Heard(), ElementsAre("A lost", "fully out", "A acquired", "A ready"));
    manager.PopInstantly();
    EXPECT_EQ(manager.Top(), b);

    manager.PrepareStackImmediately({});
    EXPECT_FALSE(manager.Top());
}

TEST_F(FullScreenStack, IsBuiltByTheContainerOnceATransitionIsBound)
{
    DI::DIContainer container({typeid(FullScreen::FullScreenSystemBuilder), typeid(FullScreen::FullScreenSystem)});
    // The transition is bound before anything is resolved. "fully out" in the diary then proves
    // that the manager from the container uses this very object.
    container.Configuration().ForAll().WhenInjecting<IFullScreenTransition>().UseObject(transition);
    container.Resolver().BeginResolveBatch();
    const Ref<IFullScreenManager> built = container.Resolver().Resolve<IFullScreenManager>();
    container.Resolver().EndResolveBatch();
    built->PushInstantly(a);
    EXPECT_THAT(Heard(), testing::Contains("fully out"));
}
