/*
 * Takes the bare pattern of a subclass and passes each placement on with the common rotation and,
 * where there is more than one, a small shift and turn of its own. The amounts come from the
 * group's custom values, its preset or the default preset, in that order. The chance in them is
 * drawn from the item's position, so generating the same pattern again gives the same picture.
 */
#include "content/authoring/groups/BaseGroupWithVariation.h"

#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"
#include "level/world/BoundsExtensions.h"

namespace LevelEditing {

// Quarter turns about the X or the Z axis; Original, like any value not listed, leaves the item as
// it is.
Quaternion StandAxisExtensions::GetRotationByAxis(StandAxis axis)
{
    switch (axis) {
    case StandAxis::Y:
        return Quaternion::Euler(90.0f, 0.0f, 0.0f);
    case StandAxis::Z:
        return Quaternion::Euler(0.0f, 0.0f, 90.0f);
    case StandAxis::NegativeY:
        return Quaternion::Euler(-90.0f, 0.0f, 0.0f);
    case StandAxis::NegativeZ:
        return Quaternion::Euler(0.0f, 0.0f, -90.0f);
    default:
        return Quaternion::Identity;
    }
}

Placements BaseGroupWithVariation::GetPlacements()
{
    const Quaternion baseRotation = BaseRotation();
    // The size of the first item scales the shift of all items, whatever their index.
    const Vector3 itemSize = RotatedItemBounds(0, baseRotation).Size();

    Placements raw = GetPlacementsBeforeVariation(baseRotation);
    bool moreThanOne = false;
    // Looks one placement ahead, because the first item must know whether a second follows. With a
    // single placement, next is at the end at once and the flag stays false; with three it turns
    // true at the first and is kept for the last.
    for (auto next = raw.begin(); next != raw.end();) {
        Placement placement = *next;
        ++next;
        moreThanOne = moreThanOne || next != raw.end();
        // The pattern gets baseRotation only to measure with. It must not apply it as well, or
        // items would be turned twice.
        placement.AddRotation(baseRotation);
        co_yield AddVariation(placement, moreThanOne, itemSize, moreThanOne && VariesRotation());
    }
}

Placement BaseGroupWithVariation::AddVariation(
    Placement placement, bool doPosition, Vector3 sizeBounds, bool doRotation) const
{
    // Children placed by hand get the common rotation but no variation.
    if (mode != Mode::ID)
        return placement;
    Vector3 mostRotation = customRotationVariance;
    float mostShift = customPositionVariance;
    if (!useCustomVariance) {
        const Ref<PlacementVariancePreset> preset = variance
            ? variance
            : Engine::Resources::Load<PlacementVariancePreset>(PlacementVariancePreset::DEFAULT_PATH);
        mostRotation = preset->rotationVariance;
        mostShift = preset->positionVariance;
    }

    const Vector3 position = placement.localPosition;
    // Three draws from the position before any shift. The offsets by One give each axis a number
    // of its own.
    const Vector3 chance = {DeterministicRandom(position), DeterministicRandom(position + Vector3::One),
        DeterministicRandom(position - Vector3::One)};
    // With an item 2 wide, a variance of 0.1 and a chance of 0.5, the shift along X is 0.1. Height
    // is left alone, so that stacked items keep their level.
    if (doPosition)
        placement.AddPosition({sizeBounds.x * chance.x * mostShift, 0.0f, sizeBounds.z * chance.y * mostShift});
    if (doRotation)
        placement.InsertRotation(Quaternion::Euler(mostRotation * chance));
    return placement;
}

Quaternion BaseGroupWithVariation::BaseRotation() const
{
    // The right-hand rotation acts first: the item is laid down, then turned about the upright
    // axis.
    return Quaternion::AngleAxis(rotation, Vector3::Up) * StandAxisExtensions::GetRotationByAxis(axis);
}

std::vector<Box> BaseGroupWithVariation::RotatedItemBounds(Quaternion itemRotation) const
{
    std::vector<Box> bounds;
    for (int index = 0; index < NumUniqueItems(); ++index)
        bounds.push_back(RotatedItemBounds(index, itemRotation));
    return bounds;
}

Box BaseGroupWithVariation::RotatedItemBounds(int itemIndex, Quaternion itemRotation) const
{
    return KorvaneModules::Quarlow::BoundsExtensions::RotateBounds(GetItemBounds(itemIndex), itemRotation);
}

Box BaseGroupWithVariation::BoundsAt(const std::vector<Box>& bounds, int itemIndex)
{
    return itemIndex >= 0 && itemIndex < std::ssize(bounds) ? bounds[static_cast<size_t>(itemIndex)] : Box();
}

void Describe(TypeDescription<StandAxis>& type)
{
    type.Value(StandAxis::Original, "Original")
        .Value(StandAxis::Y, "Y")
        .Value(StandAxis::Z, "Z")
        .Value(StandAxis::NegativeY, "NegativeY")
        .Value(StandAxis::NegativeZ, "NegativeZ");
}

void PlacementVariancePreset::Describe(TypeDescription<PlacementVariancePreset>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&PlacementVariancePreset::rotationVariance>("rotationVariance")
        .Stored<&PlacementVariancePreset::positionVariance>("positionVariance");
}

void BaseGroupWithVariation::Describe(TypeDescription<BaseGroupWithVariation>& type)
{
    // The preset may be missing in stored data, as AddVariation then loads the default one.
    type.Is<BaseGroup>()
        .Stored<&BaseGroupWithVariation::axis>("axis")
        .Stored<&BaseGroupWithVariation::rotation>("rotation")
        .Stored<&BaseGroupWithVariation::customRotationVariance>("customRotationVariance")
        .Stored<&BaseGroupWithVariation::variance>("variance", Engine::Optional)
        .Stored<&BaseGroupWithVariation::customPositionVariance>("customPositionVariance")
        .Stored<&BaseGroupWithVariation::useCustomVariance>("useCustomVariance");
}

} // namespace LevelEditing
