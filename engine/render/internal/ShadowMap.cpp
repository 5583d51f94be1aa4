/*
 * Keeps a depth picture of the world from the sun's direction and redraws the tiles that are both
 * out of date and in view. Update marks tiles under shadows that left, moved or appeared, lets
 * ChooseRegion lay the map out again if needed, and hands the due tiles to DrawAgain. Shadow
 * rects, the region and the seen points share one plane: x and y after the sun's rotation is
 * undone, measured from the world's origin. Framebuffer, viewport, depth and blend state stay as
 * set here, so the next pass has to set its own.
 */
#include "engine/render/internal/ShadowMap.h"

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/Mesh.h"
#include "engine/render/internal/FrameData.h"
#include "engine/render/internal/GpuMesh.h"
#include "engine/render/internal/RenderList.h"
#include "engine/render/internal/Shaders.h"
#include "engine/scene/Transform.h"

#include <GLES3/gl3.h>
#include <algorithm>
#include <array>
#include <cmath>
#include <optional>
#include <unordered_map>
#include <utility>

namespace Engine {

namespace {

/// Shadows fall on what lies between these heights.
constexpr float LowestReceiver = -1.0f;
constexpr float HighestReceiver = 3.0f;
/// Nothing is looked at for shadows beyond this distance from the camera.
constexpr float FarthestReceiver = 80.0f;
/// What has sunk below this throws no shadow: it is too dark down there to tell.
constexpr float DeepestCaster = -1.5f;
/// Room round a shadow for the softness of its edge.
constexpr float EdgeRoom = 0.05f;
/// How far beside a point the shaders look into the map.
constexpr float ShadersReach = 0.4f;
/// The width of the map, in widths of what the camera sees when it is laid out: between these it holds the whole world.
constexpr float NarrowestMap = 2.6f;
constexpr float WidestMap = 3.6f;
/// When the camera has come this near, the map is too coarse.
constexpr float TooWideMap = 6.0f;
/// Half of the depth that the map holds, round the middle of what is seen.
constexpr float HalfDepth = 60.0f;
/// Coarser forms throw shadows with corners that everybody sees.
constexpr size_t FewestShadowIndices = 90 * 3;
/// Up to this radius nobody does, and such things come by the hundred.
constexpr float SmallCaster = 0.7f;

Rect Around(Vector2 center, Vector2 extents)
{
    return Rect::FromMinMax(center - extents, center + extents);
}

Rect Joined(const Rect& a, const Rect& b)
{
    return Rect::FromMinMax({std::min(a.XMin(), b.XMin()), std::min(a.YMin(), b.YMin())},
        {std::max(a.XMax(), b.XMax()), std::max(a.YMax(), b.YMax())});
}

// Touching edges count as held.
bool Holds(const Rect& outer, const Rect& inner)
{
    return inner.XMin() >= outer.XMin() && inner.XMax() <= outer.XMax() && inner.YMin() >= outer.YMin()
        && inner.YMax() <= outer.YMax();
}

/// What both cover; without size when they lie apart.
Rect Common(const Rect& a, const Rect& b)
{
    const Vector2 min = {std::max(a.XMin(), b.XMin()), std::max(a.YMin(), b.YMin())};
    const Vector2 max = {std::min(a.XMax(), b.XMax()), std::min(a.YMax(), b.YMax())};
    // max is never let below min, so rects that lie apart give zero width or height instead of a
    // negative one.
    return Rect::FromMinMax(min, {std::max(min.x, max.x), std::max(min.y, max.y)});
}

Rect Around(std::span<const Vector2> points)
{
    // Needs at least one point. Starting from the first, not from an empty rect, keeps the origin
    // out of the result.
    Rect around = Around(points.front(), {});
    for (const Vector2 point : points)
        around = Joined(around, Around(point, {}));
    return around;
}

} // namespace

ShadowMap::ShadowMap(int size)
    : size(size)
{
}

void ShadowMap::MakeOnCard()
{
    GLint largest = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &largest);
    // Cut down before the storage is made, because the viewport, the tiles' pixels and both texel
    // sizes are worked out from it later.
    size = std::min(size, largest);
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, size, size);
    // Together with the compare mode below, linear filtering blends the results of the comparisons
    // and not the depths.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, texture, 0);
    const GLenum none = GL_NONE;
    // The framebuffer has depth alone, so colour output is switched off.
    glDrawBuffers(1, &none);
    glReadBuffer(GL_NONE);
    glClearDepthf(1.0f);
    glGenBuffers(1, &instanceBuffer);
    glGenBuffers(1, &sunBuffer);
}

// OpenGL ignores the name 0, so a map that never came to MakeOnCard deletes nothing.
ShadowMap::~ShadowMap()
{
    glDeleteTextures(1, &texture);
    glDeleteFramebuffers(1, &framebuffer);
    glDeleteBuffers(1, &instanceBuffer);
    glDeleteBuffers(1, &sunBuffer);
}

void ShadowMap::Forget(RenderList& list)
{
    isForgotten = true;
    // These can go, because the next Update drops the region, and a map laid out anew has all its
    // tiles spoilt.
    list.LostShadows().clear();
}

void ShadowMap::Bind(int unit) const
{
    glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    glBindTexture(GL_TEXTURE_2D, texture);
}

// The view has no position of its own, so shadow rects stay valid when the region moves. Its z is
// mirrored because an OpenGL projection looks along negative z.
Matrix4 ShadowMap::WorldToClip() const
{
    const Matrix4 view = Matrix4::Placement(Vector3::Zero, rotation, {1.0f, 1.0f, -1.0f}).Inverse();
    return Matrix4::Orthographic(region.XMin(), region.XMax(), region.YMin(), region.YMax(), middleDepth - HalfDepth,
               middleDepth + HalfDepth)
        * view;
}

Matrix4 ShadowMap::WorldToMap() const
{
    // Halving and then adding a half takes clip space to the map: -1 becomes 0, 0 becomes 0.5 and
    // 1 stays 1, for depth as well.
    return Matrix4::Placement(Vector3::One * 0.5f, Quaternion::Identity, Vector3::One * 0.5f) * WorldToClip();
}

std::vector<Vector2> ShadowMap::Seen(const Camera& camera) const
{
    const Quaternion toSun = rotation.Inverse();
    std::vector<Vector2> seen;
    for (const Vector2 corner : {Vector2{0, 0}, Vector2{1, 0}, Vector2{0, 1}, Vector2{1, 1}}) {
        const Vector3 start = camera.ViewportToWorld({corner.x, corner.y, camera.nearPlane});
        const Vector3 ray = (camera.ViewportToWorld({corner.x, corner.y, camera.nearPlane + 1.0f}) - start);
        for (const float height : {LowestReceiver, HighestReceiver}) {
            // Steps along the ray until it meets the height: from 9 with ray.y -0.5, height 3 is
            // reached after 12 and height -1 after 20. A height behind the camera is clamped to
            // the start, and a level ray goes the full distance.
            const float way = std::abs(ray.y) > 1e-4f ? (height - start.y) / ray.y : FarthestReceiver;
            const Vector3 point = toSun * (start + ray * std::clamp(way, 0.0f, FarthestReceiver));
            seen.push_back({point.x, point.y});
        }
    }
    return seen;
}

Rect ShadowMap::ShadowOf(const MeshItem& item) const
{
    const Vector3 center = rotation.Inverse() * item.box.center;
    const Vector3 right = rotation * Vector3::Right;
    const Vector3 up = rotation * Vector3::Up;
    const Vector3 e = item.box.extents;
    // Half the size of the turned box along each axis of the map. With right (0.6, 0, 0.8) and
    // extents (1, 2, 1) that is 0.6 + 0.8 = 1.4, and 1.45 with the room for the edge.
    return Around({center.x, center.y},
        {std::abs(right.x) * e.x + std::abs(right.y) * e.y + std::abs(right.z) * e.z + EdgeRoom,
            std::abs(up.x) * e.x + std::abs(up.y) * e.y + std::abs(up.z) * e.z + EdgeRoom});
}

void ShadowMap::ChooseRegion(const Rect& seen, const Rect& casters)
{
    // What throws no shadow needs no room.
    const Rect needed = Common(seen, casters);
    // At least 1, so that a tiny view can't make a map without width.
    const float side = std::max({seen.width, seen.height, 1.0f});
    const bool isAnythingSeen = needed.width > 0.0f && needed.height > 0.0f;
    // The map stays while it holds the needed part, or nothing is needed, and is still fine
    // enough. One laid out 36 wide for a view of 10 lasts until the view shrinks to 6.
    if (HasShadows() && (!isAnythingSeen || Holds(region, needed)) && region.width < side * TooWideMap)
        return;
    const float whole = std::max(casters.width, casters.height) + 1.0f;
    // For a view 10 wide the map gets 26 to 36. Casters 20 across make whole 21, so 26 holds them
    // all and is centred on them; casters 100 across don't fit into 36, so the view is the centre.
    const float width = std::clamp(whole, side * NarrowestMap, side * WidestMap);
    region = Around(whole <= width ? casters.Center() : seen.Center(), Vector2::One * (width * 0.5f));
    const Vector3 onGround = rotation * Vector3{region.Center().x, region.Center().y, 0.0f};
    const Vector3 ray = rotation * Vector3::Forward;
    // Goes from the region's centre at depth 0 along the sun's direction to height 0: with
    // onGround.y 10 and ray.y -0.5 the middle depth is 20. A level sun never gets there, hence the
    // fallback.
    middleDepth = std::abs(ray.y) > 1e-3f ? -onGround.y / ray.y : 0.0f;

    tiles.Cover(region);
    BeginDrawing();
    // Tiles that aren't drawn yet then hold the farthest depth, which shadows nothing.
    glClear(GL_DEPTH_BUFFER_BIT);
}

void ShadowMap::BeginDrawing()
{
    if (!framebuffer)
        MakeOnCard();
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, size, size);
    // glClear leaves the depth alone while the depth mask is off.
    glDepthMask(GL_TRUE);
}

void ShadowMap::Update(const Light& sun, const Camera& camera, RenderList& list, Shaders& shaders, bool coarse,
    Renderer::Statistics& statistics)
{
    const Quaternion sunRotation = sun.GetTransform().Rotation();
    // The flag is read first so that it is lowered whatever the rotation says.
    const bool sunHasMoved = std::exchange(isForgotten, false) || !(sunRotation == rotation);
    if (sunHasMoved) {
        rotation = sunRotation;
        // An empty region makes HasShadows false, which forces ChooseRegion to lay the map out for
        // the new direction.
        region = {};
    }

    for (const Rect& lost : std::exchange(list.LostShadows(), {}))
        tiles.Spoil(lost);
    std::optional<Rect> casters;
    for (MeshItem& item : list.Meshes()) {
        // Again the exchange stands first, or hasMoved would stay set when the sun has moved too.
        if (std::exchange(item.hasMoved, false) || sunHasMoved) {
            // Both places are spoilt: the old one to be drawn without the mesh, the new one with
            // it.
            if (item.shadow.width > 0.0f)
                tiles.Spoil(item.shadow);
            item.shadow = item.castsShadow && item.box.Max().y > DeepestCaster ? ShadowOf(item) : Rect{};
            if (item.shadow.width > 0.0f)
                tiles.Spoil(item.shadow);
        }
        if (item.shadow.width > 0.0f)
            casters = casters ? Joined(*casters, item.shadow) : item.shadow;
    }
    const std::vector<Vector2> seen = Seen(camera);
    // Has to come before TakeDue, since a new layout spoils every tile. Without casters the old
    // region stays, and the tiles of vanished shadows are still cleared.
    if (casters)
        ChooseRegion(Around(seen), *casters);
    if (!HasShadows())
        return;
    const std::vector<ShadowTiles::Run> due = tiles.TakeDue(seen, ShadersReach);
    if (!due.empty())
        DrawAgain(due, sun, list, shaders, coarse, statistics);
}

void ShadowMap::DrawAgain(const std::vector<ShadowTiles::Run>& due, const Light& sun, RenderList& list,
    Shaders& shaders, bool coarse, Renderer::Statistics& statistics)
{
    BeginDrawing();
    glEnable(GL_SCISSOR_TEST);
    const int tile = size / ShadowTiles::PerSide;
    for (const ShadowTiles::Run& run : due) {
        // The scissor confines glClear to the run; it is off again before the meshes are drawn.
        glScissor(run.firstColumn * tile, run.row * tile, run.length * tile, tile);
        glClear(GL_DEPTH_BUFFER_BIT);
    }
    glDisable(GL_SCISSOR_TEST);

    // A mesh that reaches out of the cleared tiles is drawn whole: where nothing was cleared that changes nothing.
    std::unordered_map<const Mesh*, std::vector<MeshInstance>> casters;
    std::vector<const Mesh*> order;
    for (const MeshItem& item : list.Meshes()) {
        // IsDue answers for the tiles of the TakeDue call just made in Update.
        if (item.shadow.width <= 0.0f || (item.layerBit & sun.layerMask) == 0 || !tiles.IsDue(item.shadow))
            continue;
        const Mesh* mesh = item.mesh;
        const size_t fewest = mesh->Bounds().extents.Length() > SmallCaster ? FewestShadowIndices : 0;
        // With forms of 3000, 900 and 240 indices a large mesh stops at 900, since 240 is below
        // 270; a small one goes down to 240.
        while (coarse && mesh->coarser && mesh->coarser->Triangles().size() >= fewest)
            mesh = mesh->coarser.Get();
        std::vector<MeshInstance>& instances = casters[mesh];
        // Notes each mesh once, at its first instance. The map has no fixed order, and the buffer
        // and the draws must follow the same one.
        if (instances.empty())
            order.push_back(mesh);
        instances.push_back(item.instance);
    }
    const ShaderProgram* const program = shaders.Find("Shadow", {});
    // The tiles are cleared by now, which is all that is needed when no mesh reaches into them.
    if (!program || order.empty())
        return;
    SunData data{};
    data.worldToShadow = WorldToClip();
    glBindBuffer(GL_UNIFORM_BUFFER, sunBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof data, &data, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, ShaderProgram::SunBinding, sunBuffer);
    std::vector<MeshInstance> all;
    for (const Mesh* mesh : order)
        all.insert(all.end(), casters[mesh].begin(), casters[mesh].end());
    program->Use();
    glEnable(GL_DEPTH_TEST);
    glDisable(GL_BLEND);
    // Both sides throw shadows, so the reversed winding of mirrored meshes doesn't matter.
    glDisable(GL_CULL_FACE);
    size_t first = 0;
    for (const Mesh* mesh : order) {
        const GpuMesh& onCard = GpuMesh::Of(*mesh);
        glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
        // One upload serves all meshes. Each has at least one instance, so first is 0 only in the
        // first round; with groups of 3 and 2 the second mesh starts at 3.
        if (first == 0) {
            glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(all.size() * sizeof(MeshInstance)), all.data(),
                GL_STREAM_DRAW);
        }
        const size_t count = casters[mesh].size();
        for (int subMesh = 0; subMesh < mesh->SubMeshCount(); ++subMesh) {
            onCard.Draw(subMesh, first, count);
            ++statistics.drawCalls;
            statistics.triangles += onCard.TriangleCount(subMesh) * count;
        }
        first += count;
    }
}

} // namespace Engine
