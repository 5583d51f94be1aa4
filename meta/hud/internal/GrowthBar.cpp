/*
 * Moves a bar towards the hole's progress and writes its size level on a label. Initialize hands
 * over the progression and empties the bar; until then LateUpdate changes nothing. The bar's own
 * fill amount is the only record of how far the movement has come.
 */
#include "meta/hud/internal/GrowthBar.h"

#include "assets/localization/L.h"
#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "level/hole/IHoleSizeProgression.h"

namespace Client::Quarlow {

namespace {

constexpr float FillSpeed = 4.0f; // whole bars a second

} // namespace

void GrowthBar::Initialize(const KorvaneModules::Quarlow::IHoleSizeProgression& holeSizeProgression)
{
    progression = &holeSizeProgression;
    fill->SetFillAmount(0.0f);
}

void GrowthBar::LateUpdate()
{
    if (!progression)
        return;
    const float reached = progression->IsAtMaxLevel() ? 1.0f : progression->NormalizedProgressionTowardsNextLevel();
    // A frame of 0.02 s moves the bar by at most 0.08. When a new level sets the progress back,
    // the bar runs down at the same speed.
    fill->SetFillAmount(Engine::MoveTowards(fill->FillAmount(), reached, FillSpeed * Engine::Clock::FrameTime()));
    // The text is set only when the level differs from the one shown, which starts at 0.
    if (sizeShown != progression->SizeLevel()) {
        sizeShown = progression->SizeLevel();
        // Levels count from 1 here: with 5 sizes, level 5 is the largest.
        const bool isLargest = static_cast<size_t>(sizeShown) == progression->AllSizes().size();
        label->SetText(isLargest ? L::Get("Max") : L::Format("Size {0}", sizeShown));
    }
}

void GrowthBar::Describe(TypeDescription<GrowthBar>& type)
{
    type.Is<Component>().Stored<&GrowthBar::fill>("fill").Stored<&GrowthBar::label>("label");
}

} // namespace Client::Quarlow
