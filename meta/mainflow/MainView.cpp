#include "meta/mainflow/MainView.h"

#include "assets/localization/L.h"
#include "economy/inventory/IInventory.h"
#include "economy/inventory/InventoryFormatting.h"
#include "economy/items/Items.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"
#include "fibers/FiberAnimation.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/audio/SoundEffectAsset.h"

#include <algorithm>
#include <cmath>

namespace Client::MainFlow {

using Quarlow::Items;

namespace {

constexpr float CountingSeconds = 0.9f;
constexpr float BobsWhileCounting = 4.0f;
constexpr float BobGrowth = 0.22f;

} // namespace

void MainView::ClickPlayButton()
{
    playButtonClicked.Raise();
    Quarlow::GameAudio::PlaySound(soundEffect);
}

void MainView::VisualizeLevelState(int levelNumber, bool isEocLooping)
{
    levelLoopIcon->SetActive(isEocLooping);
    levelLabel->GetSceneObject().SetActive(!isEocLooping);
    levelLabel->SetText(std::to_string(levelNumber));
}

void MainView::ShowInventory(Ref<KorvaneModules::InventoryItems::IInventory> value)
{
    inventory = std::move(value);
    ShowAmounts();
}

void MainView::HoldBackCoins(int amount)
{
    coinsHeldBack = amount;
    ShowAmounts();
}

Fibers::Routine MainView::CountUpCoins()
{
    return FiberAnimation::Animate(CountingSeconds, [self = Handle(*this), all = coinsHeldBack](float done) {
        if (!self)
            return;
        self->HoldBackCoins(Engine::RoundToInt(all * (1.0 - done)));
        const float bob = std::abs(std::sin(done * BobsWhileCounting * Engine::Pi));
        self->coinIcon->SetLocalScale(Vector3::One * (1.0f + BobGrowth * bob));
    });
}

// Asked every frame, since no event tells when a second has passed or the player's state is replaced.
void MainView::LateUpdate()
{
    ShowAmounts();
}

void MainView::ShowAmounts()
{
    if (!inventory)
        return;
    ShowLives();
    coinsLabel->SetText(L::FormatNumber(std::max(inventory->GetAmount(Items::COINS) - coinsHeldBack, 0)));
}

void MainView::ShowLives()
{
    using KorvaneModules::InventoryItems::InventoryFormatting;

    const bool isUnlimited = inventory->IsItemCurrentlyUnlimited(Items::LIVES);
    livesLabel->SetText(isUnlimited ? "∞" : std::to_string(inventory->GetAmount(Items::LIVES)));
    livesTimeLabel->GetSceneObject().SetActive(isUnlimited || inventory->IsItemRegenerating(Items::LIVES));
    livesTimeLabel->SetText(InventoryFormatting::FormatTimeLeftFromSeconds(isUnlimited
            ? inventory->UnlimitedSecondsLeft(Items::LIVES)
            : inventory->GetSecondsLeftUntilItemRegenerate(Items::LIVES)));
}

void MainView::Describe(TypeDescription<MainView>& type)
{
    type.Is<CanvasView>()
        .Stored<&MainView::levelLabel>("levelLabel")
        .Stored<&MainView::levelLoopIcon>("levelLoopIcon")
        .Stored<&MainView::soundEffect>("soundEffect")
        .Stored<&MainView::livesLabel>("livesLabel")
        .Stored<&MainView::livesTimeLabel>("livesTimeLabel")
        .Stored<&MainView::coinsLabel>("coinsLabel")
        .Stored<&MainView::coinIcon>("coinIcon")
        .Operation<&MainView::ClickPlayButton>("ClickPlayButton");
}

} // namespace Client::MainFlow
