/*
 * Checks a pool that keeps copies of templates for reuse across scenes. A copy is taken with
 * GetInstance, given back with Release, parked below a lasting object at the end of a scene, and
 * removed by RemoveUnusedInstances when a session passes without use. The tests share one fixture
 * with a running host, a system whose initializer creates the pool, and a template with a child
 * and a component that counts its resets. Tracking of the counts and the mocked pools have tests
 * of their own.
 */
#include "assets/objects/MockedPools.h"
#include "assets/objects/PersistentObjectPoolSystem.h"
#include "assets/objects/PersistentPooledObject.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace KorvaneModules::PersistentObjectPooling;

namespace {

// Counts the resets, which shows when the pool calls Reset and how often.
class Spring final : public Component, public IPersistentObjectReset {
public:
    int resets = 0;

    void Reset() override { ++resets; }
    static void Describe(TypeDescription<Spring>& type) { type.Is<Component, IPersistentObjectReset>(); }
};

// Creates "toys" first, so its factory is the one that counts; a later GetOrCreate with the same
// name gets the existing pool.
struct Initializer final : IPersistentPoolsSessionInitializer {
    void InitializeGameSession(IPersistentObjectPoolsCache& poolsCache) override
    {
        poolsCache.GetOrCreate("toys", MakeRef<PersistentPooledObjectFactory>(1));
    }
};

struct Pool : testing::Test {
    // The members below are initialized before this body runs, so the host is up and the toy
    // exists although both are declared further down.
    Pool()
    {
        if (!Types::Find(typeid(Spring)))
            Types::AddModule("com.vudaradidave.pool-tests").Add<Spring>();
        // A scale other than 1 shows whether a reused copy gets the template's scale or just the
        // identity.
        toy->GetTransform().SetLocalScale({2.0f, 2.0f, 2.0f});
        toy->AddComponent<Spring>();
        // The child is inactive, so the layer test also shows that inactive objects are reached.
        Scene::CreateInTemplate("Key", *toy).SetActive(false);
    }
    // Takes a copy in the plainest way: layer -1 leaves the template's layer, and there is no
    // parent.
    SceneObject& Take() { return *pool->GetInstance(toy, -1, nullptr); }
    int Count() { return pool->GetAmountOfTemplateInstancesInPool(toy); }

    TestHost host;
    PersistentObjectPoolSystem system{MakeRef<Initializer>()};
    /// Made by the initializer: copies go after one session without use, whatever this factory says.
    Ref<IPersistentObjectPool> pool =
        system.persistentObjectPoolsCache->GetOrCreate("toys", MakeRef<PersistentPooledObjectFactory>(1000));
    Ref<SceneObject> toy = Scene::CreateTemplate("Toy");
    SceneObject& shelf = Scene::Create("Shelf");
};

} // namespace

TEST_F(Pool, HandsOutTheNewestIdleCopyUnlessANewOneIsAskedFor)
{
    EXPECT_EQ(Count(), 0);
    SceneObject& older = Take();
    SceneObject& newer = Take();
    pool->Release(newer);
    pool->Release(older);
    // The last argument asks for a new copy even though two are idle, which makes three.
    pool->GetInstance(toy, -1, nullptr, true);
    EXPECT_EQ(Count(), 3);
    // "Newest" goes by when a copy was made, not by when it was released: the older one was given
    // back last, yet the newer one comes first.
    EXPECT_EQ(&Take(), &newer);
    EXPECT_EQ(&pool->GetInstance<Spring>(toy, -1, nullptr)->GetSceneObject(), &older);
    EXPECT_EQ(Count(), 3);
}

TEST_F(Pool, ACopyComesBackAsItWasAtFirst)
{
    // The parent's scale of 3 would show in the copy's values if they were taken over from the
    // world instead of being set locally.
    shelf.GetTransform().SetLocalScale({3.0f, 3.0f, 3.0f});
    SceneObject& copy = *pool->GetInstance(toy, -1, &shelf.GetTransform());
    copy.GetTransform().SetLocalScale({5.0f, 1.0f, 1.0f});
    copy.GetTransform().SetLocalEulerAngles({0.0f, 40.0f, 0.0f});
    copy.GetTransform().SetLocalPosition({1.0f, 2.0f, 3.0f});
    pool->Release(copy);
    // Release leaves the copy where it is and doesn't reset it. Both the move and the reset wait
    // until it is taken again.
    EXPECT_EQ(copy.Parent(), &shelf);
    EXPECT_EQ(copy.Find<Spring>()->resets, 0);

    ASSERT_EQ(&Take(), &copy);
    EXPECT_TRUE(copy.IsActiveInScene());
    EXPECT_EQ(copy.Parent(), nullptr);
    EXPECT_EQ(copy.GetTransform().LocalScale(), Vector3(2.0f, 2.0f, 2.0f));
    EXPECT_EQ(copy.GetTransform().Rotation(), Quaternion::Identity);
    EXPECT_EQ(copy.Find<Spring>()->resets, 1);

    pool->Release(copy);
    // With a scaled parent this time, position and scale must again be the template's local
    // values, not ones adjusted for the shelf.
    pool->GetInstance(toy, -1, &shelf.GetTransform());
    EXPECT_EQ(copy.GetTransform().LocalPosition(), Vector3::Zero);
    EXPECT_EQ(copy.GetTransform().LocalScale(), Vector3(2.0f, 2.0f, 2.0f));
}

TEST_F(Pool, OnlyARealLayerIsSetAndThenOnAllBelow)
{
    toy->SetLayerOfSubtree(4);
    // Layers run from 0 to 31. Both -1 and 32 lie outside and leave the template's layer 4, while
    // the bounds 0 and 31 are set.
    for (const auto& [asked, given] : {std::pair{-1, 4}, {32, 4}, {0, 0}, {31, 31}}) {
        const SceneObject& copy = *pool->GetInstance(toy, asked, nullptr);
        EXPECT_EQ(copy.Layer(), given) << asked;
        EXPECT_EQ(copy.FindDescendant("Key")->Layer(), given) << asked;
    }
}

TEST_F(Pool, ABlockedCopyIsPassedOverUntilItIsUnblockedOrParked)
{
    SceneObject& copy = Take();
    pool->SetBlockUsageState(copy, true);
    pool->Release(copy);
    // The blocked copy is idle but passed over, so a second one is made.
    SceneObject& other = Take();
    EXPECT_NE(&other, &copy);
    pool->SetBlockUsageState(copy, false);
    EXPECT_EQ(&Take(), &copy);

    // This one is still in use. Parking takes it back and lifts the block, and as the newer of the
    // two idle copies it is handed out first.
    pool->SetBlockUsageState(other, true);
    pool->ReturnAllInstancesToPersistedLocation();
    EXPECT_EQ(&Take(), &other);
}

TEST_F(Pool, ParkedCopiesOutliveTheirParentAndDestroyedOnesAreForgotten)
{
    const Handle<SceneObject> kept = pool->GetInstance(toy, -1, &shelf.GetTransform());
    // The first copy is in use, so this takes and destroys a second one, which the pool must drop
    // from its count.
    Scene::Destroy(Take());
    // Has to come before the shelf is destroyed: parking moves the copy out from below it, or it
    // would go along with its parent.
    pool->ReturnAllInstancesToPersistedLocation();
    Scene::Destroy(shelf);
    host.Step();

    ASSERT_TRUE(kept);
    EXPECT_FALSE(kept->IsActive());
    EXPECT_EQ(kept->Parent()->Name(), "[PersistentObjectPool_ toys]");
    EXPECT_TRUE(kept->Parent()->IsKeptAcrossScenes());
    EXPECT_EQ(&Take(), kept.Get());
    EXPECT_EQ(Count(), 1);

    Scene::Destroy(*kept);
    pool->GetInstance(toy, -1, nullptr, true);
    EXPECT_EQ(Count(), 1);
}

TEST_F(Pool, RemovesWhatWasNotUsedAgainForASessionUnlessItIsKept)
{
    // The flag marks a copy that is to be kept without use; the one added next has no such
    // protection.
    pool->AddInstanceToPool(toy, true);
    pool->AddInstanceToPool(toy, false);
    // Gets the second of the two, since the newest idle copy comes first. The kept one stays idle
    // through the whole test.
    const Handle<SceneObject> unused = Take();
    const Handle<SceneObject> used = pool->GetInstance(toy, -1, nullptr, true);
    // Nothing goes in this round, because the two unprotected copies were taken during the session
    // that it ends.
    pool->RemoveUnusedInstances();
    EXPECT_EQ(Count(), 3);

    pool->Release(*used);
    // Takes the copy that was just released, the newest idle one, and so renews its use. The other
    // wasn't taken again and goes in the next round.
    Take();
    pool->RemoveUnusedInstances();
    EXPECT_FALSE(unused);
    EXPECT_TRUE(used);
    pool->RemoveUnusedInstances();
    pool->RemoveUnusedInstances();
    EXPECT_EQ(Count(), 1);
}

TEST_F(Pool, CountsCopiesOnlyWhileTrackingIsOn)
{
    // A reference to the live map, so the checks below see later changes without asking again.
    const auto& records = system.poolTrackingDataMap->PoolNameToTrackingDataMap();
    pool->GetInstance(Scene::CreateTemplate("Early"), -1, nullptr);
    EXPECT_TRUE(records.IsEmpty());

    system.poolTrackingStatus->StartTracking();
    pool->AddInstanceToPool(toy, true);
    pool->AddInstanceToPool(toy, false);
    // The two rounds remove the copy that isn't kept, which is the one counted as destroyed.
    pool->RemoveUnusedInstances();
    pool->RemoveUnusedInstances();
    system.poolTrackingStatus->StopTracking();
    // Added after tracking has stopped, so the count stays at 1 although the pool holds one more
    // copy.
    pool->AddInstanceToPool(toy, false);
    EXPECT_FALSE(records.At("toys").Contains("Early"));
    EXPECT_EQ(records.At("toys").At("Toy").instanceCount, 1);
    EXPECT_EQ(records.At("toys").At("Toy").destroyedAmount, 1);

    system.poolTracker->ClearRecords();
    EXPECT_TRUE(records.IsEmpty());
}

TEST_F(Pool, TheMockedOnesHandOutNone)
{
    const PersistentObjectPoolSystem system(MakeRef<MockedPersistentObjectPoolsSessionInitializer>());
    // The mocked cache accepts a null factory, as it has no copies to make.
    const Ref<IPersistentObjectPool> mocked = MockedPersistedObjectPoolsCache().GetOrCreate("toys", nullptr);
    mocked->AddInstanceToPool(toy, true);
    // Callers have to expect an empty result here, even after a copy was asked to be added.
    EXPECT_FALSE(mocked->GetInstance(toy, -1, nullptr));
    EXPECT_FALSE(mocked->GetInstance<Spring>(toy, -1, nullptr));
}
