/*
 * Holds the hole's growth as a counted level, the points towards the next one and a temporary
 * addition. The level in force and its size are worked out from these and the table whenever they
 * are asked for, so they can't go stale.
 */
#pragma once

#include "fibers/Fiber.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/hole/IHoleSizeProgression.h"

namespace Client::Quarlow {

/// The growth of the hole in one level. The level's services own it; the level loop steps it.
class HoleSizeProgression final : public KorvaneModules::Quarlow::IHoleSizeProgression {
public:
    explicit HoleSizeProgression(int initializeLevel);
    // Throws std::invalid_argument when the table has no sizes or too few requirements. The other
    // constructor loads its table and passes it on to this one.
    HoleSizeProgression(int initializeLevel, Ref<HoleSizesSetup> sizes);

    /// Once a frame while the level is played: temporary additions run on it.
    void Step();

    Event<float>& OnSizeChanged() override { return onSizeChanged; }
    Event<int>& SizeLevelChanged() override { return sizeLevelChanged; }
    int SizeLevel() const override;
    float CurrentSize() const override { return GetSizeFromLevel(SizeLevel()); }
    float CurrentRadius() const override { return CurrentSize() * 0.5f; }
    // The last entry, not a searched maximum, so the table has to rise towards its end.
    float MaxSize() const override { return setup->levelSize.back(); }
    KorvaneModules::Quarlow::SizeProgressionReason LastSizeChangeReason() const override
    {
        return lastSizeChangeReason;
    }
    // As of the last AddProgression below the top level; InstantGrowth and temporary additions
    // leave it as it was.
    float NormalizedProgressionTowardsNextLevel() const override { return normalizedProgressionTowardsNextLevel; }
    float GetSizeFromLevel(int level) const override;

    AddProgressionResult AddProgression(int progression) override;
    void InstantGrowth(int addedSize) override;
    void AddTemporarySizeAddition(int addedSize, float duration) override;
    // The running fiber is itself the mark, so there is no flag to reset.
    bool HasTemporarySizeAddition() const override { return !fiber.IsTerminated(); }
    bool IsAtMaxLevel() const override;
    const std::vector<float>& AllSizes() const override { return setup->levelSize; }

private:
    Fibers::Routine RunTemporarySizeAddition(int addedSize, float duration);
    void Change(KorvaneModules::Quarlow::SizeProgressionReason reason);

    Ref<HoleSizesSetup> setup;
    int sizeLevel; // as added up, also outside the table
    int currentProgression = 0;
    // Kept out of sizeLevel, so that levels gained in the meantime remain when the addition is
    // taken back.
    int temporarySizeAddition = 0;
    float normalizedProgressionTowardsNextLevel = 0.0f;
    KorvaneModules::Quarlow::SizeProgressionReason lastSizeChangeReason =
        KorvaneModules::Quarlow::SizeProgressionReason::Progression;
    Event<float> onSizeChanged;
    Event<int> sizeLevelChanged;
    // Advanced by hand in Step: while nobody calls that, a temporary addition doesn't run out.
    Fibers::Fiber fiber{Fibers::FiberBucket::Manual};
};

} // namespace Client::Quarlow
