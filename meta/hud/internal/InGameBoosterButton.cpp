/*
 * Shows one booster's stock and, while it runs, a bar that empties. Initialize must come first, as
 * the other methods use the references it stores. After that two inputs drive the button:
 * inventory changes refresh its face, and ShowRunning and ShowFinished bracket a run, between
 * which Update drains the bar.
 */
#include "meta/hud/internal/InGameBoosterButton.h"

#include "economy/inventory/IInventory.h"
#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "level/runner/ILevelPause.h"
#include "meta/hud/internal/BoosterButtonFace.h"
#include "meta/levelflow/IInventoryIcons.h"

namespace Client::Quarlow {

void InGameBoosterButton::Initialize(Ref<IBooster> shownBooster, const Icons::IInventoryIcons& icons,
    Ref<IInventory> playerInventory, Ref<ILevelPause> pause)
{
    booster = std::move(shownBooster);
    inventory = std::move(playerInventory);
    levelPause = std::move(pause);
    face->icon->SetSprite(icons.GetIcon(id));
    // Needs the booster and the inventory stored above. The call fills the face at once, since the
    // subscription below reports only later changes.
    UpdateVisualState();
    inventoryChanged = inventory->InventoryChanged().Subscribe([this](const auto&) { UpdateVisualState(); });
}

void InGameBoosterButton::UpdateVisualState()
{
    // A free token or an unlimited pass counts the same for the face, whatever the amount is.
    face->Show(
        *booster, inventory->GetAmount(id), inventory->HasFreeToken(id) || inventory->IsItemCurrentlyUnlimited(id));
}

void InGameBoosterButton::ShowRunning(float seconds)
{
    // Setting the duration is what lets Update drain the bar. A second call during a run starts
    // again from a full bar.
    duration = seconds;
    progressBar->SetFillAmount(1.0f);
    runningPivot->SetActive(true);
}

void InGameBoosterButton::ShowFinished()
{
    duration = 0.0f;
    runningPivot->SetActive(false);
    UpdateVisualState(); // A pass ends without notice.
}

void InGameBoosterButton::Update()
{
    // The fill amount itself holds the progress: over 5 seconds, a frame of 0.02 s takes 0.004
    // off. A duration of 0 stops here, before the division. The pause is asked about only if this
    // booster rests with it.
    if (duration > 0.0f && !(restsWhilePaused && levelPause->IsPauseRequested()))
        progressBar->SetFillAmount(progressBar->FillAmount() - Engine::Clock::FrameTime() / duration);
}

void InGameBoosterButton::Describe(TypeDescription<InGameBoosterButton>& type)
{
    type.Is<Component>()
        .Stored<&InGameBoosterButton::id>("id")
        .Stored<&InGameBoosterButton::restsWhilePaused>("restsWhilePaused")
        .Stored<&InGameBoosterButton::button>("button")
        .Stored<&InGameBoosterButton::face>("face")
        .Stored<&InGameBoosterButton::runningPivot>("runningPivot")
        .Stored<&InGameBoosterButton::progressBar>("progressBar");
}

} // namespace Client::Quarlow
