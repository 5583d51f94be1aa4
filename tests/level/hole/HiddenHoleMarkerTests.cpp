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
    Engine::SceneObject& heap = AddElement("Heap");
    heap.SetLayer(Engine::Layers::ByName("CollectableObjects"));
    heap.AddComponent<Engine::BoxCollider>().SetSize({6.0f, 10.0f, 1.0f});
    Build(MakeLevel(24));
    const Engine::SceneObject& hole = services->Hole().GetSceneObject();
    const Engine::SceneObject& mark = hole.Find<Client::Quarlow::HiddenHoleMarker>()->mark->GetSceneObject();
    host.Run(1.0f);
    EXPECT_FALSE(mark.IsActive());

    const Engine::Vector3 towardsTheCamera = {0.0f, 0.0f, -2.0f};
    Element& found = World().CreateElement("Heap", services->Hole().WorldPosition() + towardsTheCamera, {});
    host.Run(0.2f);
    EXPECT_FALSE(mark.IsActive()) << "What falls in hides the hole for a moment too";
    host.Run(0.8f);
    EXPECT_TRUE(mark.IsActive());

    found.GetSceneObject().SetActive(false);
    host.Run(0.5f);
    EXPECT_FALSE(mark.IsActive());
}
