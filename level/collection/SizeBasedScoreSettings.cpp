/*
 * Turns the size of an element into points through a table of rules with upper bounds. An
 * element's custom points come first; without them its size picks a rule, and the rule gives the
 * score.
 */
#include "level/collection/SizeBasedScoreSettings.h"

#include "engine/types/TypeDescription.h"
#include "level/world/IElement.h"

namespace Client::Quarlow {

void SizeBasedScoreRule::Describe(TypeDescription<SizeBasedScoreRule>& type)
{
    type.Stored<&SizeBasedScoreRule::inclusiveUpperBound>("inclusiveUpperBound")
        .Stored<&SizeBasedScoreRule::score>("score")
        .Stored<&SizeBasedScoreRule::nameInEditor>("nameInEditor", Engine::Optional);
}

// The first match wins, which is why the bounds have to ascend. With bounds 1, 3 and 8, size 3
// gets the second rule, 3.5 the third and 20 also the third.
const SizeBasedScoreRule* SizeBasedScoreSettings::GetRuleForSizeMagnitude(float sizeMagnitude) const
{
    for (const SizeBasedScoreRule& rule : rules) {
        if (sizeMagnitude <= rule.inclusiveUpperBound)
            return &rule;
    }
    // A size that is not a number fails this comparison too and gets null.
    return !rules.empty() && sizeMagnitude > rules.back().inclusiveUpperBound ? &rules.back() : nullptr;
}

int SizeBasedScoreSettings::GetScoreForSizeMagnitude(float sizeMagnitude) const
{
    const SizeBasedScoreRule* const rule = GetRuleForSizeMagnitude(sizeMagnitude);
    return rule ? rule->score : 0;
}

int SizeBasedScoreSettings::GetScore(const KorvaneModules::Quarlow::IElement& element) const
{
    return element.UseCustomSizePoints() ? element.CustomSizePoints()
                                         : GetScoreForSizeMagnitude(element.SizeMagnitude());
}

void SizeBasedScoreSettings::Describe(TypeDescription<SizeBasedScoreSettings>& type)
{
    type.Is<Engine::DataAsset>().Stored<&SizeBasedScoreSettings::rules>("rules");
}

} // namespace Client::Quarlow
