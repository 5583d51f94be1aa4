/*
 * Keeps the label on the hole in step with its size level, and plays a sound for levels above 1.
 * Receiving a hole sets the label at once, and later changes arrive through the subscription.
 */
#include "level/effects/HoleProgressionText.h"

#include "assets/localization/L.h"
#include "content/props/SimpleTextCurveWarp.h"
#include "engine/types/TypeDescription.h"
#include "level/hole/IHoleSizeProgression.h"
#include "presentation/audio/GameAudio.h"

namespace Client::Quarlow {

namespace {

std::string SizeText(int level)
{
    return L::Format("Size {0}", level);
}

} // namespace

void HoleProgressionText::OnHoleReceived(
    KorvaneModules::Quarlow::IHole&, KorvaneModules::Quarlow::IHoleSizeProgression& holeSizeProgression)
{
    OnSizeLevelChanged(holeSizeProgression.SizeLevel());
    // Assigning replaces the subscription to an earlier hole's progression.
    sizeLevelChanged =
        holeSizeProgression.SizeLevelChanged().Subscribe([this](int level) { OnSizeLevelChanged(level); });
    // A hole that starts at the top has earned no "Max".
    progressionText->UpdateText(SizeText(holeSizeProgression.SizeLevel()));
}

void HoleProgressionText::OnSizeLevelChanged(int level)
{
    if (level > 1)
        GameAudio::PlaySound(soundEffect);
    // Level 3 reads "Size 3", or "Max" if it is the top level. SizeProgression() has to be valid
    // by the time OnHoleReceived runs, since that calls this method.
    progressionText->UpdateText(SizeProgression()->IsAtMaxLevel() ? L::Get("Max") : SizeText(level));
}

void HoleProgressionText::Describe(TypeDescription<HoleProgressionText>& type)
{
    type.Is<HoleAwareComponent>()
        .Stored<&HoleProgressionText::progressionText>("progressionText")
        .Stored<&HoleProgressionText::soundEffect>("soundEffect");
}

} // namespace Client::Quarlow
