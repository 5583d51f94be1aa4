/*
 * Supplies what is shared by components that adapt to the playing context. On enabling, a
 * component is given the current context at once and then each change until it is disabled; the
 * derived class reacts by picking an entry and applying it. `IsBetterPartialResult` is the ranking
 * step used while scanning the entries for the nearest one.
 */
#include "level/session/LevelPlayingContextComponent.h"

#include "engine/types/TypeDescription.h"
#include "level/session/CurrentLevelPlayingContext.h"
#include "level/session/IdentifierAttributes.h"

namespace Client {

using KorvaneModules::LevelAbstractions::LevelDifficultyIdentifiersAttribute;
using KorvaneModules::LevelAbstractions::LevelTypeIdentifiersAttribute;
using KorvaneModules::LevelAbstractions::PlayFlowContextIdentifiersAttribute;

void LevelPlayingContextComponentData::Describe(TypeDescription<LevelPlayingContextComponentData>& type)
{
    using Self = LevelPlayingContextComponentData;
    type.Stored<&Self::playFlowIdentifier>("playFlowIdentifier", PlayFlowContextIdentifiersAttribute())
        .Stored<&Self::levelTypeIdentifier>("levelTypeIdentifier", LevelTypeIdentifiersAttribute())
        .Stored<&Self::levelDifficultyIdentifier>("levelDifficultyIdentifier", LevelDifficultyIdentifiersAttribute());
}

bool LevelPlayingContextUtility::IsBetterPartialResult(
    LevelPlayingContextMatch currentResult, LevelPlayingContextMatch newResult)
{
    using enum KorvaneModules::LevelAbstractions::LevelPlayingContextMatch;

    if (currentResult == Full || newResult == PartialTwoMatches)
        return true;
    // `PartialOneMatch` also replaces an equal result, so the later entry wins, but it never
    // displaces two matches.
    if (currentResult != PartialTwoMatches && newResult == PartialOneMatch)
        return true;
    // `PartialNoMatch` replaces only `None`, so among such entries the first one stays.
    return currentResult == None && newResult == PartialNoMatch;
}

void LevelPlayingContextComponent::Enabled()
{
    const Ref<ICurrentLevelPlayingContext> service = LevelPlayingContextService::CurrentContext();
    // Without a service the derived class is still told once, but there is nothing to subscribe
    // to.
    if (!service) {
        OnLevelPlayingContextChanged({"", "", ""});
        return;
    }
    // Applied before subscribing, so the look doesn't wait for the first change.
    OnLevelPlayingContextChanged(service->Current());
    contextChanged = service->OnChanged().Subscribe(
        [this](const LevelPlayingContext& context) { OnLevelPlayingContextChanged(context); });
}

void LevelPlayingContextComponent::Describe(TypeDescription<LevelPlayingContextComponent>& type)
{
    type.Is<Component>().Stored<&LevelPlayingContextComponent::usePartialMatchAsDefault>("usePartialMatchAsDefault");
}

} // namespace Client
