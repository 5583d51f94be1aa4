#pragma once

#include "content/authoring/groups/BaseGroup.h"
#include "engine/resources/DataAsset.h"

namespace LevelEditing {

/// Which way an item stands.
enum class StandAxis { Original = 0, Y = 1, Z = 2, NegativeY = 3, NegativeZ = 4 };
void Describe(TypeDescription<StandAxis>& type);

class StandAxisExtensions {
public:
    static Quaternion GetRotationByAxis(StandAxis axis);
};

/// How far items may stray from their pattern.
class PlacementVariancePreset final : public Engine::DataAsset {
public:
    static constexpr const char* DEFAULT_PATH = "VariancePresets/Default";

    /// Degrees about each axis, to either side.
    Vector3 rotationVariance;
    /// A fraction of the item's size.
    float positionVariance = 0.0f;

    static void Describe(TypeDescription<PlacementVariancePreset>& type);
};

/// A group whose items can be laid down, turned, and made to look as if somebody had put them there by hand.
class BaseGroupWithVariation : public BaseGroup {
public:
    StandAxis axis = StandAxis::Original;
    /// Degrees about the vertical axis, of every item.
    float rotation = 0.0f;
    Vector3 customRotationVariance;
    /// None: the default one.
    Ref<PlacementVariancePreset> variance;
    float customPositionVariance = 0.0f;
    /// The two custom values in place of the preset's.
    bool useCustomVariance = false;

    /// A single item gets no variation.
    Placements GetPlacements() override;
    virtual Placements GetPlacementsBeforeVariation(Quaternion baseRotation) = 0;
    Placement AddVariation(Placement placement, bool doPosition, Vector3 sizeBounds, bool doRotation) const;

    /// What `rotation` and `axis` do to every item.
    Quaternion BaseRotation() const;
    /// The upright box round each unique item after the rotation.
    std::vector<Box> RotatedItemBounds(Quaternion itemRotation) const;

    static void Describe(TypeDescription<BaseGroupWithVariation>& type);

protected:
    virtual bool VariesRotation() const { return true; }
    Box RotatedItemBounds(int itemIndex, Quaternion itemRotation) const;
    /// Empty beyond the list: a group that only lays out has no unique items.
    static Box BoundsAt(const std::vector<Box>& bounds, int itemIndex);
};

} // namespace LevelEditing
