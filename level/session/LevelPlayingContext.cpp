/*
 * Normalises the three parts of a playing context and grades how well two contexts agree. The
 * constructor lower-cases the parts, replaces empty ones by "any" and joins them into a key.
 * `GetMatchResult` first compares the keys, then rules out pairs with a conflicting part, then
 * counts the parts that agree. In the part checks "any" is neutral: it neither matches nor
 * conflicts.
 */
#include "level/session/LevelPlayingContext.h"

#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"
#include "level/session/IdentifierAttributes.h"

namespace KorvaneModules::LevelAbstractions {

namespace {

std::string Known(std::string_view part)
{
    return part.empty() ? LevelPlayingContext::Any : Engine::Text::ToLower(part);
}

bool IsAny(std::string_view part)
{
    return Engine::Text::AreEqualIgnoringCase(part, LevelPlayingContext::Any);
}

} // namespace

// The key is built from the normalised members, which `this->` picks over the raw parameters, so
// they must stay declared before it. "Normal", an empty type and "Hard" give "normal.any.hard".
LevelPlayingContext::LevelPlayingContext(
    std::string_view flowContext, std::string_view levelType, std::string_view difficulty)
    : flowContext(Known(flowContext))
    , levelType(Known(levelType))
    , difficulty(Known(difficulty))
    , fullContextKey(this->flowContext + "." + this->levelType + "." + this->difficulty)
{
}

// For example, "normal.any.hard" against "normal.boss.hard" has no conflict and two agreeing
// parts, so `PartialTwoMatches`; against "normal.boss.easy" the difficulty conflicts, so `None`.
LevelPlayingContextMatch LevelPlayingContext::GetMatchResult(const LevelPlayingContext& other) const
{
    if (IsFullMatch(other))
        return LevelPlayingContextMatch::Full;
    if (IsMismatch(flowContext, other.flowContext) || IsMismatch(levelType, other.levelType)
        || IsMismatch(difficulty, other.difficulty))
        return LevelPlayingContextMatch::None;
    const int matches = IsMatch(flowContext, other.flowContext) + IsMatch(levelType, other.levelType)
        + IsMatch(difficulty, other.difficulty);
    switch (matches) {
    case 1:
        return LevelPlayingContextMatch::PartialOneMatch;
    case 2:
        return LevelPlayingContextMatch::PartialTwoMatches;
    default:
        // No part agrees here. Three cannot, since equal parts give equal keys and were answered
        // above.
        return LevelPlayingContextMatch::PartialNoMatch;
    }
}

bool LevelPlayingContext::IsFullMatch(const LevelPlayingContext& other) const
{
    // Here "any" counts as plain text, so two contexts of "any.any.any" match in full.
    return Engine::Text::AreEqualIgnoringCase(fullContextKey, other.fullContextKey);
}

bool LevelPlayingContext::IsMatch(std::string_view a, std::string_view b)
{
    return !IsAny(a) && !IsAny(b) && Engine::Text::AreEqualIgnoringCase(a, b);
}

bool LevelPlayingContext::IsMismatch(std::string_view a, std::string_view b)
{
    return !IsAny(a) && !IsAny(b) && !Engine::Text::AreEqualIgnoringCase(a, b);
}

} // namespace KorvaneModules::LevelAbstractions

void Client::LevelFlowContext::Describe(TypeDescription<LevelFlowContext>& type)
{
    type.Static()
        .Attribute(KorvaneModules::LevelAbstractions::UseAsPlayFlowIdentifiersAttribute{})
        .Constant("NORMAL", NORMAL)
        .Constant("COMPLETIONIST", COMPLETIONIST);
}
