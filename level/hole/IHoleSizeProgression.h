#pragma once

#include "foundation/EngineNames.h"

#include <vector>

namespace Client::Quarlow {

struct AddProgressionResult {
    bool DidHoleGrow = false;
};

} // namespace Client::Quarlow

namespace KorvaneModules::Quarlow {

enum class SizeProgressionReason {
    Progression = 0, // earned with points
    InstantGrowth = 1,
    TimeBasedChange = 2, // a temporary addition began or ended
};

/// How the hole grows: size levels from 1, each with a diameter and the points to the next.
class IHoleSizeProgression {
public:
    virtual ~IHoleSizeProgression() = default;

    /// With the diameter; raised at every change, also one that shows nothing.
    virtual Event<float>& OnSizeChanged() = 0;
    /// With the size level.
    virtual Event<int>& SizeLevelChanged() = 0;

    /// Temporary additions included, never outside the table.
    virtual int SizeLevel() const = 0;
    /// Diameter.
    virtual float CurrentSize() const = 0;
    virtual float CurrentRadius() const = 0;
    virtual float MaxSize() const = 0;
    virtual SizeProgressionReason LastSizeChangeReason() const = 0;
    /// 0..1
    virtual float NormalizedProgressionTowardsNextLevel() const = 0;
    virtual float GetSizeFromLevel(int level) const = 0;

    /// Adds points; one call gains one level at most, and points beyond it are lost.
    virtual ::Client::Quarlow::AddProgressionResult AddProgression(int progression) = 0;
    /// May be negative.
    virtual void InstantGrowth(int addedSize) = 0;
    /// Ignored while another one runs. Takes effect with the next step of the level.
    virtual void AddTemporarySizeAddition(int addedSize, float duration) = 0;
    /// From the request until it was taken back.
    virtual bool HasTemporarySizeAddition() const = 0;
    virtual bool IsAtMaxLevel() const = 0;
    virtual const std::vector<float>& AllSizes() const = 0;
};

} // namespace KorvaneModules::Quarlow
