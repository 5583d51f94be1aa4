/*
 * Shows one kind of collected item with its picture and a count, and makes the picture pop when
 * the entry appears and whenever the count rises. Both pops run on the same fiber, which Update
 * steps by hand, so nothing moves unless the component is updated.
 */
#include "meta/hud/internal/CollectionEvenLevelCollectionPanelEntry.h"

#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "meta/hud/internal/HudAnimation.h"

namespace Client {

namespace {

constexpr float EntryPopSeconds = 0.5f;

} // namespace

void CollectionEvenLevelCollectionPanelEntry::Initialize(std::string elementId, Ref<Engine::Texture> thumbnail)
{
    id = std::move(elementId);
    image->SetTexture(std::move(thumbnail));
    amountCollectedLabel->GetSceneObject().SetActive(false);
    fiber.Start(Pop());
}

void CollectionEvenLevelCollectionPanelEntry::IncrementAmountCollected()
{
    // Counted up before it is written, so the first landing shows "1" on a label that was hidden
    // until now.
    amountCollectedLabel->SetText(std::to_string(++amountCollected));
    amountCollectedLabel->GetSceneObject().SetActive(true);
    fiber.Start(Pop());
}

Fibers::Routine CollectionEvenLevelCollectionPanelEntry::Pop()
{
    co_yield Quarlow::OverTime(EntryPopSeconds,
        [this](float time) { image->GetTransform().SetLocalScale(Vector3::One * scaleCurve.Evaluate(time)); });
    // Leaves the picture at normal size even if the curve ends on another value.
    image->GetTransform().SetLocalScale(Vector3::One);
}

void CollectionEvenLevelCollectionPanelEntry::Describe(TypeDescription<CollectionEvenLevelCollectionPanelEntry>& type)
{
    using Self = CollectionEvenLevelCollectionPanelEntry;
    type.Is<Component>()
        .Stored<&Self::image>("image")
        .Stored<&Self::amountCollectedLabel>("amountCollectedLabel")
        .Stored<&Self::scaleCurve>("scaleCurve");
}

} // namespace Client
