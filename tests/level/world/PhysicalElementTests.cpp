/*
 * Checks when resting physical elements wake: by a touch, together as a stack, and without heap
 * allocations in the neighbour search. Each test sets elements down through the fixture, wakes one
 * by hand or lets one fall, and then reads HasWokenUp and the kinematic flag of the others.
 * Nothing is removed between cases, so each case needs a place of its own.
 */
#include "tests/level/hole/HoleFixture.h"

#include <vector>

#if __has_feature(address_sanitizer) || __has_feature(thread_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

using namespace Engine;
using namespace Client::Quarlow;
using namespace KorvaneModules::Quarlow;

namespace {

struct PhysicalElements : HoleFixture {
    /// Falls onto what lies at that place, within a quarter of a second.
    PhysicalElement& Drop(Vector3 position)
    {
        PhysicalElement& element = AddElement(position + Vector3::Up * 0.7f, Vector3::One * 0.5f);
        // Cleared before WakeUp, since waking one element can spread to its neighbours; a test
        // that wants the landing to wake others sets it again.
        element.SetCanWakeUpOtherElements(false);
        element.WakeUp();
        return element;
    }
    static constexpr Vector3 Place = {8.0f, 0.0f, 0.0f};
};

} // namespace

TEST_F(PhysicalElements, WakeWhenTheyAreTouchedOnceTheLevelHasSettled)
{
    struct Case {
        const char* what;
        float wait;
        bool mayWakeOthers;
        const char* layer;
        bool wakes;
    };
    float x = 0.0f;
    // Only the second row meets all three conditions, and each other row spoils exactly one of
    // them.
    for (const Case& one :
        {Case{"early", 0.2f, true, "CollectableObjects", false}, Case{"later", 1.2f, true, "CollectableObjects", true},
            Case{"by one that may not", 1.2f, false, "CollectableObjects", false},
            Case{"by another layer", 1.2f, true, "Default", false}}) {
        SCOPED_TRACE(one.what);
        x += 3.0f;
        const PhysicalElement& resting = AddElement({x, 0.0f, 5.0f}, Vector3::One * 0.5f);
        host.Run(one.wait);
        PhysicalElement& falling = Drop({x, 0.0f, 5.0f});
        // Flag and layer are set before the host runs again, so the first contact already sees
        // them.
        falling.SetCanWakeUpOtherElements(one.mayWakeOthers);
        falling.GetSceneObject().SetLayer(Engine::Layers::ByName(one.layer));
        host.Run(0.5f);
        EXPECT_EQ(resting.HasWokenUp(), one.wakes);
    }
}

TEST_F(PhysicalElements, AStackWakesAsAWhole)
{
    std::vector<Handle<PhysicalElement>> stack;
    for (int i = 0; i < 10; ++i)
        stack.emplace_back(AddElement(Place + Vector3::Up * (0.5f * static_cast<float>(i)), Vector3::One * 0.5f));
    const PhysicalElement& apart = AddElement(Place + Vector3::Forward * 3.0f, Vector3::One * 0.5f);
    // The elements are 0.5 tall and 0.5 apart. No step follows, so the wake must reach the tenth
    // within this one call.
    stack.front()->WakeUp();
    for (const Handle<PhysicalElement>& element : stack) {
        EXPECT_TRUE(element->HasWokenUp());
        EXPECT_FALSE(element->Rigidbody().IsKinematic());
    }
    EXPECT_FALSE(apart.HasWokenUp());

    stack[3]->Initialize(); // A pooled one begins the next level asleep.
    EXPECT_FALSE(stack[3]->HasWokenUp());
    EXPECT_TRUE(stack[3]->Rigidbody().IsKinematic());
}

#if __has_feature(address_sanitizer) || __has_feature(thread_sanitizer)
TEST_F(PhysicalElements, LookForTheirNeighboursWithoutAskingForMemory)
{
    // The hooks capture nothing, so the counter has to be static; thread_local leaves out what
    // other threads allocate.
    static thread_local size_t allocations = 0;
    __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, size_t) { ++allocations; }, [](const volatile void*) {});

    std::vector<Handle<PhysicalElement>> heap;
    for (int i = 0; i < 8; ++i)
        heap.emplace_back(AddElement(Place + Vector3::Right * (0.1f * static_cast<float>(i)), Vector3::One * 0.5f));
    heap.front()->WakeUp();
    ASSERT_TRUE(heap.back()->HasWokenUp());
    host.Step();
    heap.front()->WakeUp(); // The first search after a step takes in what has moved.
    const size_t before = allocations;
    // Shows that the hooks count at all; otherwise 0 == 0 would pass below.
    ASSERT_GT(before, 0u);
    heap.front()->WakeUp();
    EXPECT_EQ(allocations, before);
}
#endif
