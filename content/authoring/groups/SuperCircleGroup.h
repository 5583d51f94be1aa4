#pragma once

#include "content/authoring/groups/BaseGroupWithVariation.h"
#include "content/authoring/groups/CirclePatterns.h"
#include "content/ground/Resizable.h"

namespace LevelEditing {

/// A disc of rings, each with as many items as fit. They get no variation.
class SuperCircleGroup final : public BaseGroupWithVariation, public ICircleResizable {
public:
    /// A ring for each id; the last one fills all that are left.
    class DefaultCirclePattern final : public ICirclePattern {
    public:
        std::vector<int> GetPossibleIdIndexesOnRing(const SuperCircleGroup& group, int ring) const override;
        int GetItemIndexInRing(const SuperCircleGroup& group, int ring, int itemNumber) const override;
        int AdjustAmountOnRing(int ring, int amountOnRing) const override { return amountOnRing; }
    };

    /// None: the default one.
    Ref<CirclePatternBase> pattern;
    /// From one item in the middle outwards, instead of from the rim inwards.
    bool insideOut = false;
    float radius = 6.0f;
    int layers = 1;
    /// Only `hollowAmount` rings; not inside out.
    bool hollow = false;
    int hollowAmount = 1; // 1..20
    /// Between rings and, from the rim inwards, between neighbours too; 0..1.
    float padding = 0.1f;

    static SuperCircleGroup& CreateInScene(ElementId id, Vector3 position);
    static SuperCircleGroup& CreateInSceneAsSingle(ElementId id, Vector3 position, float itemRadius);

    const ICirclePattern& DefaultPattern() const { return defaultPattern; }
    int LastGeneratedAmount() const { return lastGeneratedAmount; }

    Placements GetPlacements() override;
    Placements GetPlacementsBeforeVariation(Quaternion baseRotation) override;
    /// From the rim inwards. The pattern has to outlive the sequence.
    Placements GeneratePlacementsOnRings(const ICirclePattern* ringPattern, std::vector<Box> boundsByItemIndex) const;
    /// From the middle outwards.
    Placements GeneratePlacementsOnRingsReverse(
        const ICirclePattern* ringPattern, std::vector<Box> boundsByItemIndex) const;
    /// The first of the widest.
    static Box GetLargestBounds(const std::vector<Box>& bounds, const std::vector<int>& indexes);

    float Radius() const override { return radius; }
    void ApplyChanges(float newRadius) override;

    static void Describe(TypeDescription<SuperCircleGroup>& type);

private:
    static constexpr int MostRings = 20;

    float ItemRadiusOnRing(const ICirclePattern& ringPattern, const std::vector<Box>& bounds, int ring) const;
    Placements FillRing(
        const ICirclePattern* ringPattern, const std::vector<Box>* bounds, int ring, int count, float ringRadius) const;

    int lastGeneratedAmount = 0;
    DefaultCirclePattern defaultPattern;
};

} // namespace LevelEditing
