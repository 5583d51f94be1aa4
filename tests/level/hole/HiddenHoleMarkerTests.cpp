/*
 * Puts a large box before the hole and then right at it, and checks that the mark appears after a
 * delay, goes when the box goes, and goes at once when the marker is disabled.
 */
#include "engine/physics/BoxCollider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "level/hole/HiddenHoleMarker.h"
#include "level/hole/IHole.h"
#include "level/world/Element.h"
#include "tests/support/MainWorldFixture.h"

TEST_F(MainWorldFixture, AMarkShowsTheHoleAsLongAsSomethingHidesIt)
{
    // Made before Build(), this is the template that each later CreateElement("Heap") copies, with
    // its layer and collider.
    Engine::SceneObject& heap = AddElement("Heap");
    heap.SetLayer(Engine::Layers::ByName("CollectableObjects"));
    heap.AddComponent<Engine::BoxCollider>().SetSize({6.0f, 10.0f, 1.0f});
    Build(MakeLevel(24));
    const auto marker = services->Hole().GetSceneObject().Find<Client::Quarlow::HiddenHoleMarker>();
    const Engine::SceneObject& mark = marker->mark->GetSceneObject();
    host.Run(1.0f);
    EXPECT_FALSE(mark.IsActive());

    for (const float towardsTheCamera : {2.0f, 0.0f}) {
        SCOPED_TRACE(towardsTheCamera);
        const Engine::Vector3 place = services->Hole().WorldPosition() - Engine::Vector3{0.0f, 0.0f, towardsTheCamera};
        Element& found = World().CreateElement("Heap", place, {});
        // The mark must still be off after 0.7 s and on after 1 s, so the delay may lie anywhere
        // between.
        host.Run(0.7f);
        EXPECT_FALSE(mark.IsActive()) << "What falls in hides the hole for a moment too";
        host.Run(0.3f);
        EXPECT_TRUE(mark.IsActive());

        found.GetSceneObject().SetActive(false);
        host.Run(0.5f);
        EXPECT_FALSE(mark.IsActive());
    }

    World().CreateElement("Heap", services->Hole().WorldPosition(), {});
    host.Run(1.0f);
    // No step runs between this and the check, so disabling itself has to hide the mark.
    marker->SetEnabled(false);
    EXPECT_FALSE(mark.IsActive());
}
