#pragma once

#include "engine/scene/Component.h"
#include "level/session/LevelPlayingContext.h"

#include <string>
#include <vector>

namespace Client {

/// Base of the entries among which a `LevelPlayingContextComponent` chooses. An empty identifier means any.
struct LevelPlayingContextComponentData {
    std::string playFlowIdentifier;
    std::string levelTypeIdentifier;
    std::string levelDifficultyIdentifier;

    KorvaneModules::LevelAbstractions::LevelPlayingContext GetContext() const
    {
        return {playFlowIdentifier, levelTypeIdentifier, levelDifficultyIdentifier};
    }

    static void Describe(TypeDescription<LevelPlayingContextComponentData>& type);
};

struct LevelPlayingContextUtility {
    using LevelPlayingContextMatch = KorvaneModules::LevelAbstractions::LevelPlayingContextMatch;

    /// Of two equal ones with something in common the later wins. Full matches and mismatches are not partial.
    static bool IsBetterPartialResult(LevelPlayingContextMatch currentResult, LevelPlayingContextMatch newResult);
};

/// Base of what looks like the level that comes next, and follows when that changes while it is enabled.
class LevelPlayingContextComponent : public Component {
public:
    using LevelPlayingContext = KorvaneModules::LevelAbstractions::LevelPlayingContext;

    /// Without an entry that matches in full, the one that comes nearest is taken.
    bool usePartialMatchAsDefault = false;

    void Enabled() override;
    void Disabled() override { contextChanged.Cancel(); }
    virtual void OnLevelPlayingContextChanged(const LevelPlayingContext& context) = 0;

    /// None when no entry matches in part.
    template <class Entry>
    static const Entry* FindBestPartialResult(const LevelPlayingContext& context, const std::vector<Entry>& entries)
    {
        const Entry* best = nullptr;
        auto bestResult = KorvaneModules::LevelAbstractions::LevelPlayingContextMatch::None;
        for (const Entry& entry : entries) {
            const auto result = entry.GetContext().GetMatchResult(context);
            if (LevelPlayingContextUtility::IsBetterPartialResult(bestResult, result)) {
                best = &entry;
                bestResult = result;
            }
        }
        return best;
    }

    static void Describe(TypeDescription<LevelPlayingContextComponent>& type);

protected:
    /// The first full match, else what `usePartialMatchAsDefault` allows, else none.
    template <class Entry>
    const Entry* Choose(const LevelPlayingContext& context, const std::vector<Entry>& entries) const
    {
        for (const Entry& entry : entries) {
            if (entry.GetContext().IsFullMatch(context))
                return &entry;
        }
        return usePartialMatchAsDefault ? FindBestPartialResult(context, entries) : nullptr;
    }

private:
    Subscription contextChanged;
};

} // namespace Client
