#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::Quarlow {
class IElement;
}

namespace Client::Quarlow {

struct SizeBasedScoreRule {
    float inclusiveUpperBound = 0.0f;
    int score = 0;
    std::string nameInEditor;

    static void Describe(TypeDescription<SizeBasedScoreRule>& type);
};

/// What an element is worth by its size.
class SizeBasedScoreSettings final : public Engine::DataAsset {
public:
    static constexpr const char* PATH = "Settings/SizeBasedScoreSettings";

    /// In ascending order of bound, at least one.
    std::vector<SizeBasedScoreRule> rules;

    const std::vector<SizeBasedScoreRule>& Rules() const { return rules; }
    /// The last rule covers everything above it too. Null without rules.
    const SizeBasedScoreRule* GetRuleForSizeMagnitude(float sizeMagnitude) const;
    int GetScoreForSizeMagnitude(float sizeMagnitude) const;
    /// What the element says itself, else by its size.
    int GetScore(const KorvaneModules::Quarlow::IElement& element) const;

    static void Describe(TypeDescription<SizeBasedScoreSettings>& type);
};

} // namespace Client::Quarlow
