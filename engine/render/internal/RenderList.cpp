/*
 * Keeps the cameras, lights, meshes and effects that are to be drawn. They come and go through
 * static calls that reach the one `current` list and do nothing while there is none. A removed
 * mesh leaves a gap, so that the places the other drawers remember stay right; `DropDead` closes
 * the gaps, and has to do so before `Refresh`, which expects a drawer in each item.
 */
#include "engine/render/internal/RenderList.h"

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshDrawer.h"
#include "engine/render/Particles.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <algorithm>
#include <array>

namespace Engine {

namespace {

RenderList* current = nullptr;

bool IsMirrored(const Matrix4& placement)
{
    const Vector3 x = placement.TransformDirection(Vector3::Right);
    const Vector3 y = placement.TransformDirection(Vector3::Up);
    return Dot(Cross(x, y), placement.TransformDirection(Vector3::Forward)) < 0.0f;
}

/// By more than any shadow shows. Bodies tremble for a good while before they fall asleep.
bool HasShifted(const Box& bounds, const Matrix4& before, const Matrix4& now)
{
    constexpr float UnseenShift = 0.004f;
    const Vector3 e = bounds.extents;
    // Four corners, no two of them on a common edge, are enough to notice a turn or a stretch that
    // leaves the centre where it is.
    return std::ranges::any_of(
        std::array{e, Vector3{e.x, -e.y, -e.z}, Vector3{-e.x, e.y, -e.z}, Vector3{-e.x, -e.y, e.z}},
        [&](Vector3 corner) {
            const Vector3 point = bounds.center + corner;
            return Distance(before.TransformPoint(point), now.TransformPoint(point)) > UnseenShift;
        });
}

} // namespace

RenderList::RenderList()
{
    current = this;
}

RenderList::~RenderList()
{
    current = nullptr;
}

void RenderList::Add(Camera& camera)
{
    if (current)
        current->cameras.push_back(&camera);
}

void RenderList::Add(Light& light)
{
    if (current)
        current->lights.push_back(&light);
}

void RenderList::Add(Drawer& drawer)
{
    if (!current)
        return;
    if (auto* const mesh = dynamic_cast<MeshDrawer*>(&drawer)) {
        drawer.place = static_cast<int>(current->meshes.size());
        current->meshes.emplace_back().drawer = mesh;
    } else if (auto* const effect = dynamic_cast<Particles*>(&drawer)) {
        current->effects.push_back(effect);
    }
}

void RenderList::Remove(Camera& camera)
{
    if (current)
        std::erase(current->cameras, &camera);
}

void RenderList::Remove(Light& light)
{
    if (current)
        std::erase(current->lights, &light);
}

void RenderList::Remove(Drawer& drawer)
{
    if (!current)
        return;
    if (drawer.place < 0) {
        // A negative place means an effect, or a drawer that isn't in the list; then nothing is
        // found and nothing happens.
        std::erase_if(current->effects, [&drawer](const Particles* effect) { return effect == &drawer; });
        return;
    }
    // The drawer forgets its place at once, so removing it again can't touch an item that has
    // moved there since.
    MeshItem& item = current->meshes[static_cast<size_t>(std::exchange(drawer.place, -1))];
    if (item.shadow.width > 0.0f)
        current->lostShadows.push_back(item.shadow);
    item.drawer = nullptr;
}

void RenderList::DropDead()
{
    const auto isDead = [](const Component* component) { return !component->IsAlive(); };
    std::erase_if(cameras, isDead);
    std::erase_if(lights, isDead);
    std::erase_if(effects, isDead);
    for (const MeshItem& item : meshes) {
        if (item.drawer && isDead(item.drawer))
            Remove(*item.drawer);
    }
    // Without gaps the places are still right. Otherwise the items have moved up, and each drawer
    // learns its new place.
    if (std::erase_if(meshes, [](const MeshItem& item) { return !item.drawer; }) == 0)
        return;
    for (size_t i = 0; i < meshes.size(); ++i)
        meshes[i].drawer->place = static_cast<int>(i);
}

void RenderList::Refresh()
{
    for (MeshItem& item : meshes) {
        const MeshDrawer& drawer = *item.drawer;
        const Transform& transform = drawer.GetTransform();
        const Matrix4& placement = transform.LocalToWorld();
        const Mesh* const mesh = drawer.mesh.Get();
        const uint32_t layerBit = 1u << drawer.GetSceneObject().Layer();
        // The first material decides for the whole mesh; without one, the mesh casts a shadow.
        const bool casts =
            mesh && (drawer.materials.empty() || !drawer.materials.front() || drawer.materials.front()->castsShadows);
        const bool isSameThing = item.mesh == mesh && (!mesh || item.meshRevision == mesh->Revision())
            && item.castsShadow == casts && item.layerBit == layerBit;
        // Skips the costly part for whatever stands still. A new tint alone gets past this, but
        // doesn't count as a movement below.
        if (isSameThing && item.placementRevision == transform.Revision() && item.tint == drawer.tint)
            continue;
        // Compared with the placement last counted as a movement, not with the last one seen, so
        // slow drift adds up: at 0.003 a time, the second step makes 0.006 and passes the limit of
        // 0.004.
        if (!isSameThing || (mesh && HasShifted(mesh->Bounds(), item.shadowPlacement, placement))) {
            item.hasMoved = true;
            item.shadowPlacement = placement;
        }
        item.mesh = mesh;
        item.meshRevision = mesh ? mesh->Revision() : 0;
        item.placementRevision = transform.Revision();
        item.castsShadow = casts;
        item.layerBit = layerBit;
        item.tint = drawer.tint;
        item.instance = MeshInstance::From(placement, drawer.tint);
        item.isMirrored = IsMirrored(placement);
        item.box = drawer.WorldBox();
        // Half the diagonal, so a ball of this radius round the centre holds the whole box.
        item.radius = item.box.extents.Length();
    }
}

} // namespace Engine
