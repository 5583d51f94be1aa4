#pragma once

#include "content/authoring/AuthoringNames.h"
#include "engine/resources/DataAsset.h"

#include <vector>

namespace LevelEditing {

class SuperCircleGroup;

/// Says which kind of item goes where in a disc. Rings are counted in the order in which they are made.
class ICirclePattern {
public:
    virtual ~ICirclePattern() = default;

    /// The largest of them decides how wide the ring is.
    virtual std::vector<int> GetPossibleIdIndexesOnRing(const SuperCircleGroup& group, int ring) const = 0;
    virtual int GetItemIndexInRing(const SuperCircleGroup& group, int ring, int itemNumber) const = 0;
    /// How many are placed when so many fit.
    virtual int AdjustAmountOnRing(int ring, int amountOnRing) const = 0;
};

class CirclePatternBase : public Engine::DataAsset, public ICirclePattern {
public:
    int AdjustAmountOnRing(int ring, int amountOnRing) const override { return amountOnRing; }

    static void Describe(TypeDescription<CirclePatternBase>& type);
};

/// The rings go round the ids.
class CirclePatternByRing final : public CirclePatternBase {
public:
    std::vector<int> GetPossibleIdIndexesOnRing(const SuperCircleGroup& group, int ring) const override;
    int GetItemIndexInRing(const SuperCircleGroup& group, int ring, int itemNumber) const override;

    static void Describe(TypeDescription<CirclePatternByRing>& type);
};

/// Every ring mixes all ids, shifted by one against the last.
class CirclePatternAlternating final : public CirclePatternBase {
public:
    std::vector<int> GetPossibleIdIndexesOnRing(const SuperCircleGroup& group, int ring) const override;
    int GetItemIndexInRing(const SuperCircleGroup& group, int ring, int itemNumber) const override;
    /// An even number, so that two kinds alternate all the way round.
    int AdjustAmountOnRing(int ring, int amountOnRing) const override { return amountOnRing / 2 * 2; }

    static void Describe(TypeDescription<CirclePatternAlternating>& type);
};

} // namespace LevelEditing
