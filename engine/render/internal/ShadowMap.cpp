#include "engine/render/internal/ShadowMap.h"

#include "engine/core/Numbers.h"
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
/// What has fallen deeper no longer counts when the map's place is chosen.
constexpr float DeepestCaster = -3.0f;
/// Room round a shadow for the softness of its edge.
constexpr float EdgeRoom = 0.05f;
/// Half of the depth that the map holds, round the middle of what is seen.
constexpr float HalfDepth = 60.0f;
/// Coarser forms throw shadows with corners that everybody sees.
constexpr size_t FewestShadowIndices = 90 * 3;
/// More separate spots are cleared as one.
constexpr size_t MostSpots = 40;

Rect Around(Vector2 center, Vector2 extents)
{
    return Rect::FromMinMax(center - extents, center + extents);
}

bool Overlap(const Rect& a, const Rect& b)
{
    return a.XMin() < b.XMax() && b.XMin() < a.XMax() && a.YMin() < b.YMax() && b.YMin() < a.YMax();
}

Rect Joined(const Rect& a, const Rect& b)
{
    return Rect::FromMinMax({std::min(a.XMin(), b.XMin()), std::min(a.YMin(), b.YMin())},
        {std::max(a.XMax(), b.XMax()), std::max(a.YMax(), b.YMax())});
}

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
    return Rect::FromMinMax(min, {std::max(min.x, max.x), std::max(min.y, max.y)});
}

/// Joins what overlaps; when too many are left, the last ones with each other.
void Merge(std::vector<Rect>& spots)
{
    std::vector<Rect> merged;
    for (Rect spot : spots) {
        for (size_t i = 0; i < merged.size();) {
            if (!Overlap(merged[i], spot) && (merged.size() < MostSpots || i + 1 < merged.size())) {
                ++i;
                continue;
            }
            spot = Joined(merged[i], spot);
            merged.erase(merged.begin() + static_cast<std::ptrdiff_t>(i));
            i = 0; // Now it may reach others.
        }
        merged.push_back(spot);
    }
    spots = std::move(merged);
}

} // namespace

ShadowMap::ShadowMap(int size)
    : size(size)
{
}

void ShadowMap::MakeOnCard()
{
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, size, size);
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
    glDrawBuffers(1, &none);
    glReadBuffer(GL_NONE);
    glClearDepthf(1.0f);
    glClear(GL_DEPTH_BUFFER_BIT);
    glGenBuffers(1, &instanceBuffer);
    glGenBuffers(1, &sunBuffer);
}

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
    list.LostShadows().clear();
}

void ShadowMap::Bind(int unit) const
{
    glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    glBindTexture(GL_TEXTURE_2D, texture);
}

Matrix4 ShadowMap::WorldToClip() const
{
    const Matrix4 view = Matrix4::Placement(Vector3::Zero, rotation, {1.0f, 1.0f, -1.0f}).Inverse();
    return Matrix4::Orthographic(region.XMin(), region.XMax(), region.YMin(), region.YMax(), middleDepth - HalfDepth,
               middleDepth + HalfDepth)
        * view;
}

Matrix4 ShadowMap::WorldToMap() const
{
    return Matrix4::Placement(Vector3::One * 0.5f, Quaternion::Identity, Vector3::One * 0.5f) * WorldToClip();
}

Rect ShadowMap::Seen(const Camera& camera) const
{
    const Quaternion toSun = rotation.Inverse();
    std::optional<Rect> seen;
    for (const Vector2 corner : {Vector2{0, 0}, Vector2{1, 0}, Vector2{0, 1}, Vector2{1, 1}}) {
        const Vector3 start = camera.ViewportToWorld({corner.x, corner.y, camera.nearPlane});
        const Vector3 ray = (camera.ViewportToWorld({corner.x, corner.y, camera.nearPlane + 1.0f}) - start);
        for (const float height : {LowestReceiver, HighestReceiver}) {
            const float way = std::abs(ray.y) > 1e-4f ? (height - start.y) / ray.y : FarthestReceiver;
            const Vector3 point = toSun * (start + ray * std::clamp(way, 0.0f, FarthestReceiver));
            const Rect spot = {point.x, point.y, 0.0f, 0.0f};
            seen = seen ? Joined(*seen, spot) : spot;
        }
    }
    return *seen;
}

Rect ShadowMap::ShadowOf(const MeshItem& item) const
{
    const Vector3 center = rotation.Inverse() * item.box.center;
    const Vector3 right = rotation * Vector3::Right;
    const Vector3 up = rotation * Vector3::Up;
    const Vector3 e = item.box.extents;
    return Around({center.x, center.y},
        {std::abs(right.x) * e.x + std::abs(right.y) * e.y + std::abs(right.z) * e.z + EdgeRoom,
            std::abs(up.x) * e.x + std::abs(up.y) * e.y + std::abs(up.z) * e.z + EdgeRoom});
}

bool ShadowMap::ChooseRegion(const Rect& seen, const Rect& casters)
{
    // What throws no shadow needs no room.
    const Rect needed = Common(seen, casters);
    const float side = std::max({seen.width, seen.height, 1.0f});
    if (Holds(region, needed) && region.width < side * 3.0f)
        return false;
    // All of a small world, else with room for the camera to move on before everything has to be drawn again.
    const float whole = std::max(casters.width, casters.height);
    region = whole <= side * 1.8f ? Around(casters.Center(), Vector2::One * (whole * 0.5f + 0.5f))
                                  : Around(needed.Center(), Vector2::One * (side * 0.65f));
    const Vector3 onGround = rotation * Vector3{region.Center().x, region.Center().y, 0.0f};
    const Vector3 ray = rotation * Vector3::Forward;
    middleDepth = std::abs(ray.y) > 1e-3f ? -onGround.y / ray.y : 0.0f;
    return true;
}

void ShadowMap::Clear(const Rect& part) const
{
    const float scale = static_cast<float>(size) / region.width;
    const int left = std::clamp(FloorToInt((part.XMin() - region.XMin()) * scale), 0, size);
    const int bottom = std::clamp(FloorToInt((part.YMin() - region.YMin()) * scale), 0, size);
    const int right = std::clamp(CeilToInt((part.XMax() - region.XMin()) * scale), 0, size);
    const int top = std::clamp(CeilToInt((part.YMax() - region.YMin()) * scale), 0, size);
    glScissor(left, bottom, right - left, top - bottom);
    glClear(GL_DEPTH_BUFFER_BIT);
}

void ShadowMap::Update(const Light& sun, const Camera& camera, RenderList& list, Shaders& shaders, bool coarse,
    Renderer::Statistics& statistics)
{
    const Quaternion sunRotation = sun.GetTransform().Rotation();
    const bool sunHasMoved = std::exchange(isForgotten, false) || !(sunRotation == rotation);
    if (sunHasMoved) {
        rotation = sunRotation;
        region = {};
    }

    std::vector<Rect> spots = list.LostShadows();
    std::optional<Rect> casters;
    for (MeshItem& item : list.Meshes()) {
        if (item.hasMoved || sunHasMoved) {
            if (item.shadow.width > 0.0f)
                spots.push_back(item.shadow);
            item.shadow = item.castsShadow ? ShadowOf(item) : Rect{};
            if (item.shadow.width > 0.0f)
                spots.push_back(item.shadow);
        }
        if (item.shadow.width > 0.0f && item.box.center.y > DeepestCaster)
            casters = casters ? Joined(*casters, item.shadow) : item.shadow;
    }
    if (casters && ChooseRegion(Seen(camera), *casters))
        spots = {region};
    std::erase_if(spots, [this](const Rect& spot) { return !Overlap(spot, region); });
    Merge(spots);
    list.LostShadows().clear();
    if (!spots.empty())
        DrawAgain(spots, sun, list, shaders, coarse, statistics);
}

void ShadowMap::DrawAgain(const std::vector<Rect>& spots, const Light& sun, RenderList& list, Shaders& shaders,
    bool coarse, Renderer::Statistics& statistics)
{
    if (!framebuffer)
        MakeOnCard();
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(0, 0, size, size);
    glEnable(GL_SCISSOR_TEST);
    glDepthMask(GL_TRUE);
    for (const Rect& spot : spots)
        Clear(spot);
    glDisable(GL_SCISSOR_TEST);

    // A mesh that reaches out of a cleared spot is drawn whole: where nothing was cleared that changes nothing.
    std::unordered_map<const Mesh*, std::vector<MeshInstance>> casters;
    std::vector<const Mesh*> order;
    for (const MeshItem& item : list.Meshes()) {
        if (item.shadow.width <= 0.0f || (item.layerBit & sun.layerMask) == 0
            || std::none_of(spots.begin(), spots.end(), [&](const Rect& spot) { return Overlap(spot, item.shadow); }))
            continue;
        const Mesh* mesh = item.mesh;
        while (coarse && mesh->coarser && mesh->coarser->Triangles().size() >= FewestShadowIndices)
            mesh = mesh->coarser.Get();
        std::vector<MeshInstance>& instances = casters[mesh];
        if (instances.empty())
            order.push_back(mesh);
        instances.push_back(item.instance);
    }
    const ShaderProgram* const program = shaders.Find("Shadow", {});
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
    glDisable(GL_CULL_FACE);
    size_t first = 0;
    for (const Mesh* mesh : order) {
        const GpuMesh& onCard = GpuMesh::Of(*mesh);
        glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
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
