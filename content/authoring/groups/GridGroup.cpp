/*
 * Lays items out on a rectangle of cells and stacks them in each. GetPlacements first settles the
 * number of cells, then walks GridWithPattern, which yields bare slots, and finishes each slot
 * with the item's height, rotation and variation. The counts have to be settled first, because the
 * edge test and the patterns read them from the group while the slots are being worked out.
 */
#include "content/authoring/groups/GridGroup.h"

#include "engine/math/Numbers.h"
#include "engine/types/TypeDescription.h"
#include "level/world/BoundsExtensions.h"

#include <algorithm>
#include <fmt/format.h>

namespace LevelEditing {

using Engine::Overlay;
using KorvaneModules::Quarlow::BoundsExtensions;

GridGroup& GridGroup::CreateInScene(ElementId id, Vector3 position)
{
    GridGroup& group = CreateGroupInScene<GridGroup>("GRID", std::move(id), position);
    group.width = group.depth = 10.0f;
    group.numX = group.numZ = 3;
    return group;
}

Placements GridGroup::GetPlacements()
{
    if (mode != Mode::ID)
        gridMode = GridMode::ByAmount; // Nothing says how large a child is.
    const Quaternion baseRotation = BaseRotation();
    const std::vector<Box> bounds = RotatedItemBounds(baseRotation);
    const Vector3 largest =
        bounds.empty() ? Vector3() : std::ranges::max(bounds, {}, BoundsExtensions::XZRadius).Size();
    // Cells are sized for the item that reaches furthest in the horizontal plane. With a width of
    // 5, an item 1.5 wide and a padding of 0.5, 5 / 2 = 2.5 gives 2 columns. If not even one fits,
    // the count becomes 0 and the grid stays empty.
    if (gridMode == GridMode::BySpace) {
        numX = Engine::FloorToInt(width / (largest.x + padding));
        numZ = Engine::FloorToInt(depth / (largest.z + padding));
    }

    // The whole width is shared out among the columns, so 2 columns on a width of 5 are 2.5 apart.
    // The lower limit of 1 avoids a division by zero when nothing fits.
    const Vector3 space = {
        width / static_cast<float>(std::max(numX, 1)), 0.0f, depth / static_cast<float>(std::max(numZ, 1))};
    for (Placement placement : GridWithPattern(space, bounds)) {
        const Box item = BoundsAt(bounds, placement.itemIndex);
        // The slot gives the height of the item's underside, so half the item's height is added
        // and its middle taken off. The boxes were measured with the base rotation applied, so the
        // centre is not turned again here.
        placement.AddPosition(Vector3::Up * item.extents.y);
        placement.AddRotation(baseRotation);
        placement.AddPosition(-item.center);
        co_yield AddVariation(placement, true, largest, true);
    }
}

Placements GridGroup::GetPlacementsBeforeVariation(Quaternion)
{
    // The grid is built and varied in GetPlacements, so there is nothing to give here. The
    // co_return is what makes this a coroutine that ends without a placement.
    co_return;
}

// The arguments are taken by value because the body only starts when the loop asks for its first
// placement, and the coroutine keeps its own copies until then.
Placements GridGroup::GridWithPattern(Vector3 space, std::vector<Box> boundsPerItem) const
{
    if (numX <= 0 || numY <= 0 || numZ <= 0)
        co_return;
    // Centres the grid on the object: 3 columns that are 2.5 apart start at -2.5 and end at 2.5.
    const Vector3 offset = space * Vector3{static_cast<float>(numX - 1), 0.0f, static_cast<float>(numZ - 1)} * -0.5f;
    for (int x = 0; x < numX; ++x) {
        for (int z = 0; z < numZ; ++z) {
            if (hollow && !IsEdge(x, z))
                continue;
            float height = 0.0f;
            for (int y = 0; y < numY; ++y) {
                const int itemIndex = pattern ? pattern->GetItemIndex(*this, x, y, z) : 0;
                const Vector3 cell = {static_cast<float>(x), static_cast<float>(y), static_cast<float>(z)};
                co_yield {itemIndex, space * cell + Vector3{offset.x, height, offset.z}};
                // `space` has no height, so the stack grows by the real height of each item. Items
                // 1 and 0.5 high put the third one at 1.5.
                height += BoundsAt(boundsPerItem, itemIndex).Size().y;
            }
        }
    }
}

std::string GridGroup::ConstructDescriptiveName() const
{
    return fmt::format(
        "{} [{}x{}]{}", BaseGroup::ConstructDescriptiveName(), numX, numZ, numY >= 2 ? " [stacked]" : "");
}

void GridGroup::ApplyChanges(float newWidth, float newDepth)
{
    width = newWidth;
    // When space decides, the new size changes the number of cells on the next generation;
    // otherwise the same cells move apart or together.
    depth = newDepth;
    Regenerate();
}

void GridGroup::DrawArea(Color color) const
{
    Overlay::SetColor(color);
    Overlay::SetFrame(Engine::Matrix4::Placement(GetTransform().Position(), GetTransform().Rotation(), Vector3::One));
    Overlay::FilledBox(Box::FromSize({}, {width, 0.1f, depth}));
    // The frame stays set for whatever is drawn next, so it is put back.
    Overlay::SetFrame({});
}

void Describe(TypeDescription<GridMode>& type)
{
    type.Value(GridMode::ByAmount, "ByAmount").Value(GridMode::BySpace, "BySpace");
}

void GridGroup::Describe(TypeDescription<GridGroup>& type)
{
    type.Is<BaseGroupWithVariation, IRectangleResizable>()
        .Stored<&GridGroup::pattern>("pattern", Engine::Optional)
        .Stored<&GridGroup::gridMode>("gridMode")
        .Stored<&GridGroup::width>("width")
        .Stored<&GridGroup::depth>("depth")
        .Stored<&GridGroup::numX>("numX")
        .Stored<&GridGroup::numZ>("numZ")
        .Stored<&GridGroup::numY>("numY")
        .Stored<&GridGroup::hollow>("hollow")
        .Stored<&GridGroup::padding>("padding");
}

} // namespace LevelEditing
