/*
 * Turns points into size levels and tells the listeners about changes. Lasting growth goes into
 * sizeLevel, while a timed addition is held apart and run by a fiber that Step advances. SizeLevel
 * adds the two and clamps the sum to the table, and the current size is looked up from that.
 */
#include "level/hole/HoleSizeProgression.h"

#include "engine/math/Numbers.h"
#include "engine/resources/Resources.h"
#include "fibers/FiberHelper.h"
#include "level/hole/SizeLevelTable.h"

#include <algorithm>
#include <stdexcept>

namespace Client::Quarlow {

using KorvaneModules::Quarlow::SizeProgressionReason;

HoleSizeProgression::HoleSizeProgression(int initializeLevel)
    : HoleSizeProgression(initializeLevel, Engine::Resources::Load<HoleSizesSetup>("HoleSizesSetup"))
{
}

HoleSizeProgression::HoleSizeProgression(int initializeLevel, Ref<HoleSizesSetup> sizes)
    : setup(std::move(sizes))
    , sizeLevel(initializeLevel)
{
    // AddProgression and MaxSize rely on this when they index the table. Ten sizes need nine
    // requirements, as none is read at the top.
    if (setup->levelSize.empty() || setup->nextLevelRequirements.size() + 1 < setup->levelSize.size())
        throw std::invalid_argument("HoleSizesSetup needs a size, and a requirement for each size below the top");
}

void HoleSizeProgression::Step()
{
    if (!fiber.IsTerminated())
        fiber.Step();
}

int HoleSizeProgression::SizeLevel() const
{
    // Only the result is clamped: with ten sizes, 9 plus an addition of 3 counts as 10, and is 9
    // again afterwards.
    const int level = Engine::WrappingAdd(sizeLevel, temporarySizeAddition);
    return std::clamp(level, 1, static_cast<int>(setup->levelSize.size()));
}

float HoleSizeProgression::GetSizeFromLevel(int level) const
{
    return AtSizeLevel(setup->levelSize, level, "levelSize");
}

bool HoleSizeProgression::IsAtMaxLevel() const
{
    return SizeLevel() >= static_cast<int>(setup->levelSize.size());
}

AddProgressionResult HoleSizeProgression::AddProgression(int progression)
{
    // Points are added at the top as well. If just a temporary addition led there, they count once
    // it has ended.
    currentProgression = Engine::WrappingAdd(currentProgression, progression);
    if (IsAtMaxLevel())
        return {false};
    const int requirement = setup->nextLevelRequirements[static_cast<size_t>(SizeLevel() - 1)];
    // With a requirement of 10, 4 points give 0.4, and 7 more give 1.1 and thus the next level. A
    // requirement of 0 is met by any call.
    normalizedProgressionTowardsNextLevel =
        requirement == 0 ? 1.0f : static_cast<float>(currentProgression) / static_cast<float>(requirement);
    if (normalizedProgressionTowardsNextLevel < 1.0f)
        return {false};
    // Points beyond the requirement are lost.
    normalizedProgressionTowardsNextLevel = 0.0f;
    currentProgression = 0;
    ++sizeLevel;
    Change(SizeProgressionReason::Progression);
    return {true};
}

void HoleSizeProgression::InstantGrowth(int addedSize)
{
    sizeLevel = Engine::WrappingAdd(sizeLevel, addedSize);
    Change(SizeProgressionReason::InstantGrowth);
}

void HoleSizeProgression::AddTemporarySizeAddition(int addedSize, float duration)
{
    // An addition that comes while another one runs is dropped, neither queued nor added to the
    // time.
    if (fiber.IsTerminated())
        fiber.Start(RunTemporarySizeAddition(addedSize, duration));
}

Fibers::Routine HoleSizeProgression::RunTemporarySizeAddition(int addedSize, float duration)
{
    temporarySizeAddition += addedSize;
    Change(SizeProgressionReason::TimeBasedChange);
    co_yield FiberHelper::Wait(duration);
    temporarySizeAddition -= addedSize;
    Change(SizeProgressionReason::TimeBasedChange);
}

void HoleSizeProgression::Change(SizeProgressionReason reason)
{
    // Set before the events, so that listeners can ask for the reason.
    lastSizeChangeReason = reason;
    onSizeChanged.Raise(CurrentSize());
    sizeLevelChanged.Raise(SizeLevel());
}

} // namespace Client::Quarlow
