#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>

namespace KorvaneModules::LevelAbstractions {

/// How well two contexts agree; a higher one is better.
enum class LevelPlayingContextMatch {
    None = 0,
    PartialNoMatch = 1,
    PartialOneMatch = 2,
    PartialTwoMatches = 3,
    Full = 4,
};

/// Why a level is played, of what type it is and how hard: features decide on it whether they apply.
/// All in lower case; a part that is not known reads "any".
class LevelPlayingContext {
public:
    static constexpr const char* Any = "any";

    LevelPlayingContext(std::string_view flowContext, std::string_view levelType, std::string_view difficulty);

    const std::string& FlowContext() const { return flowContext; }
    const std::string& LevelType() const { return levelType; }
    const std::string& Difficulty() const { return difficulty; }
    /// The three joined with ".".
    const std::string& FullContextKey() const { return fullContextKey; }

    LevelPlayingContextMatch GetMatchResult(const LevelPlayingContext& other) const;
    bool IsFullMatch(const LevelPlayingContext& other) const;
    // A part that is "any" never matches.
    bool IsFlowContextAFullMatch(std::string_view context) const { return IsMatch(context, flowContext); }
    bool IsLevelTypeAFullMatch(std::string_view type) const { return IsMatch(type, levelType); }
    bool IsDifficultyAFullMatch(std::string_view other) const { return IsMatch(other, difficulty); }

    static bool IsMatch(std::string_view a, std::string_view b);
    static bool IsMismatch(std::string_view a, std::string_view b);

private:
    std::string flowContext;
    std::string levelType;
    std::string difficulty;
    std::string fullContextKey;
};

} // namespace KorvaneModules::LevelAbstractions

namespace Client {

/// The known reasons for playing a level.
struct LevelFlowContext {
    static constexpr const char* NORMAL = "normal";
    static constexpr const char* COMPLETIONIST = "completionist";

    static void Describe(TypeDescription<LevelFlowContext>& type);
};

} // namespace Client
