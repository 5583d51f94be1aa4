/*
 * Checks the triangles that an Image builds, without drawing them, and the pixels that a
 * SpriteRecipe paints. The fixture boils geometry down to a bounding box and an area. The two
 * belong together: a gap or an overlap inside the right box shows only in the area.
 */
#include "tests/support/InterfaceFixture.h"

#include "engine/ui/Image.h"
#include "engine/ui/SpriteRecipe.h"

#include <algorithm>

using namespace Engine;

namespace {

struct ImageTest : InterfaceFixture {
    static Rect BoundsOf(Image& image)
    {
        const UiGeometry& geometry = image.Geometry();
        // An image filled to 0 has no vertices; without this the box would be made of the start
        // values below.
        if (geometry.vertices.empty())
            return {};
        // Starts with the limits the wrong way round, so that the first vertex replaces both.
        Vector2 least = {1e9f, 1e9f};
        Vector2 most = -least;
        for (const UiVertex& vertex : geometry.vertices) {
            least = {std::min(least.x, vertex.position.x), std::min(least.y, vertex.position.y)};
            most = {std::max(most.x, vertex.position.x), std::max(most.y, vertex.position.y)};
        }
        return Rect::FromMinMax(least, most);
    }
    /// Of all triangles, each seen from the front.
    static float AreaOf(Image& image)
    {
        const UiGeometry& geometry = image.Geometry();
        float area = 0.0f;
        for (size_t i = 0; i < geometry.indices.size(); i += 3) {
            const Vector3 a = geometry.vertices[geometry.indices[i]].position;
            const Vector3 b = geometry.vertices[geometry.indices[i + 1]].position;
            const Vector3 c = geometry.vertices[geometry.indices[i + 2]].position;
            // Front faces run clockwise with y upwards, which makes z of the cross product
            // negative. For (0,0), (0,1), (1,1) it is -1, so twice is 1 and the area 0.5.
            const float twice = -Cross(b - a, c - a).z;
            // Leaves a little room for rounding in very thin triangles; a real one seen from
            // behind fails.
            EXPECT_GE(twice, -0.5f);
            area += twice * 0.5f;
        }
        return area;
    }
};

} // namespace

TEST_F(ImageTest, FillsFromTheSideThatItsDirectionLeaves)
{
    Image& image = Add<Image>("Bar", {}, {400.0f, 100.0f});
    image.kind = ImageKind::Filled;
    struct Case {
        FillDirection direction;
        float amount;
        float cornerRadius;
        Rect filled;
        float area;
    };
    // A quarter of 400 is 100 wide, which gives 10000. With a radius of 50 the filled half is
    // rounded at all four corners: 20000 less 4 * 2500 * (1 - pi/4) is 17854. An amount of 7
    // counts as 1. Clockwise starts at the top, so a quarter covers the upper right.
    for (const Case& c : {Case{FillDirection::Right, 0.25f, 0.0f, {-200, -50, 100, 100}, 10000},
             Case{FillDirection::Left, 0.25f, 0.0f, {100, -50, 100, 100}, 10000},
             Case{FillDirection::Up, 0.5f, 0.0f, {-200, -50, 400, 50}, 20000},
             Case{FillDirection::Right, 0.5f, 50.0f, {-200, -50, 200, 100}, 17854},
             Case{FillDirection::Right, 0.0f, 50.0f, {}, 0},
             Case{FillDirection::Right, 7.0f, 0.0f, {-200, -50, 400, 100}, 40000},
             Case{FillDirection::Clockwise, 0.25f, 0.0f, {0, 0, 200, 50}, 10000},
             Case{FillDirection::Clockwise, 0.75f, 0.0f, {-200, -50, 400, 100}, 30000}}) {
        SCOPED_TRACE(testing::Message() << static_cast<int>(c.direction) << " " << c.amount << " " << c.cornerRadius);
        image.fillDirection = c.direction;
        image.cornerRadius = c.cornerRadius;
        image.SetFillAmount(c.amount);
        // Direction and radius are plain fields, so the image has to be told that its geometry is
        // out of date.
        image.MarkDirty();
        const Rect bounds = BoundsOf(image);
        EXPECT_NEAR(bounds.x, c.filled.x, 1.5f);
        EXPECT_NEAR(bounds.y, c.filled.y, 1.5f);
        // Twice the tolerance of the position, as both edges may be off.
        EXPECT_NEAR(bounds.width, c.filled.width, 3.0f);
        EXPECT_NEAR(bounds.height, c.filled.height, 3.0f);
        // The share allows for arcs made of straight pieces, and the extra 1 leaves some room
        // where the area is 0.
        EXPECT_NEAR(AreaOf(image), c.area, c.area * 0.03f + 1.0f);
    }
}

TEST_F(ImageTest, SlicedBordersKeepTheirSize)
{
    const Ref<Sprite> sprite = MakeRef<Sprite>();
    sprite->texture = MakeRef<Texture>(100, 100);
    sprite->borderLeft = sprite->borderRight = sprite->borderTop = sprite->borderBottom = 30.0f;
    Image& image = Add<Image>("Panel", {}, {400.0f, 200.0f});
    image.kind = ImageKind::Sliced;
    image.SetSprite(sprite);
    // Nine patches of four vertices each. This has to be an ASSERT because the next lines reach
    // into the list.
    ASSERT_EQ(image.Geometry().vertices.size(), 36u);
    // The inner corner of the lower left patch: 30 units in from (-200, -100), and 30 of 100
    // pixels into the texture.
    EXPECT_EQ(image.Geometry().vertices[2].position, (Vector3{-170.0f, -70.0f, 0.0f}));
    EXPECT_EQ(image.Geometry().vertices[2].textureCoordinate, Vector2(0.3f, 0.3f));

    image.GetUiRect().SetSize({40.0f, 200.0f}); // Too narrow for both borders.
    // Two borders of 30 need 60 but only 40 are there. They have to shrink without overlapping, or
    // the area would exceed 40 * 200.
    EXPECT_NEAR(BoundsOf(image).width, 40.0f, 0.01f);
    EXPECT_NEAR(AreaOf(image), 8000.0f, 1.0f);
}

TEST_F(ImageTest, RecipesDrawTheirShapesOverOneCommonOutline)
{
    SpriteRecipe recipe;
    recipe.pixels = 100;
    recipe.outlineColor = Color::Black;
    recipe.outlineWidth = 5.0f;
    recipe.shapes.resize(2);
    // A disc from 10 to 50 across. The box further down covers 40 to 80, so the two overlap and
    // the later shape wins at (45, 50).
    recipe.shapes[0].points = {{30.0f, 50.0f}};
    recipe.shapes[0].radius = 20.0f;
    recipe.shapes[0].color = {1.0f, 0.0f, 0.0f, 1.0f};
    recipe.shapes[1].kind = SpriteShapeKind::Box;
    recipe.shapes[1].points = {{60.0f, 50.0f}};
    recipe.shapes[1].size = {40.0f, 20.0f};
    recipe.shapes[1].color = {0.0f, 1.0f, 0.0f, 1.0f};
    const Ref<Texture> texture = recipe.Draw();
    EXPECT_EQ(texture->GetPixel(20, 50), Color(1.0f, 0.0f, 0.0f, 1.0f));
    EXPECT_EQ(texture->GetPixel(45, 50), Color(0.0f, 1.0f, 0.0f, 1.0f));
    // The disc ends at a height of 70, so this pixel lies 2 outside it and within the outline of
    // 5.
    EXPECT_EQ(texture->GetPixel(30, 72), Color(0.0f, 0.0f, 0.0f, 1.0f));
    EXPECT_EQ(texture->GetPixel(95, 5).a, 0.0f);
}
