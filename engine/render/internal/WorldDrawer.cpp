/*
 * Draws a camera's view in as few calls as its order allows. `Draw` lets `Gather` sort what is in
 * view: opaque things into groups that share a `Key`, see-through ones into panes. It then picks a
 * form of the mesh for each group, lays all instances one behind the other in a single buffer, and
 * hands `Run` calls that point at stretches of it. Keys carry the place of a light's block, so
 * `TakeOverLights` has to come before the cameras. The triangles drawn are added up until
 * `EndFrame`, which adjusts the fineness for the next picture.
 */
#include "engine/render/internal/WorldDrawer.h"

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/MeshDrawer.h"
#include "engine/render/Particles.h"
#include "engine/render/internal/FrameData.h"
#include "engine/render/internal/GpuContext.h"
#include "engine/render/internal/Shaders.h"
#include "engine/render/internal/ShadowMap.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

#include <GLES3/gl3.h>
#include <algorithm>
#include <bit>
#include <cmath>
#include <utility>

namespace Engine {

namespace {

/// The blocks of all lights lie in one buffer, at distances that every card allows.
constexpr size_t SunStride = 256;
// Blocks are written and bound at multiples of the stride, so a larger one would run into its
// neighbour.
static_assert(sizeof(SunData) <= SunStride);

/// Triangles that a mesh may have for each pixel of its radius on the screen.
constexpr float FinenessWithCard = 60.0f;
constexpr float FinenessWithoutCard = 13.0f;
constexpr float LeastFineness = 2.0f; // then all are at their coarsest
/// Pixels of radius beyond which a mesh gets more for each: such are few, and their corners are the first to be seen.
constexpr float ShowpieceRadius = 60.0f;
/// In view; without graphics card more cost more than a frame has.
constexpr size_t MostTrianglesWithoutCard = 30'000;

/// Meshes that are made for one level leave their traces; beyond this many, all are forgotten.
constexpr size_t MostRememberedForms = 500;

/// Planes that look inwards, from a matrix to clip space.
class Frustum {
public:
    // A point is inside when -w <= x <= w in clip space, and likewise for y and z. Each plane is
    // thus the matrix's last row plus or minus the row of an axis. The planes aren't normalized,
    // which is enough for `Sees`, as it asks only for the sign.
    explicit Frustum(const Matrix4& m)
    {
        for (int axis = 0; axis < 3; ++axis) {
            for (const float sign : {1.0f, -1.0f}) {
                Vector4& plane = planes[static_cast<size_t>(axis * 2 + (sign > 0 ? 0 : 1))];
                plane = {m.At(3, 0) + sign * m.At(axis, 0), m.At(3, 1) + sign * m.At(axis, 1),
                    m.At(3, 2) + sign * m.At(axis, 2), m.At(3, 3) + sign * m.At(axis, 3)};
            }
        }
    }
    // A box is out only when it lies wholly behind one plane; a box near a corner of the view may
    // pass though nothing of it shows. With the normal (1, 0, 0) and w = 5, a box with extent 2
    // around x = -6 gives -6 + 5 + 2 = 1 and passes, around x = -8 it gives -1 and doesn't.
    bool Sees(const Box& box) const
    {
        return std::all_of(planes.begin(), planes.end(), [&box](const Vector4& plane) {
            const Vector3 normal = {plane.x, plane.y, plane.z};
            const float reach = std::abs(normal.x) * box.extents.x + std::abs(normal.y) * box.extents.y
                + std::abs(normal.z) * box.extents.z;
            return Dot(normal, box.center) + plane.w + reach >= 0.0f;
        });
    }

private:
    std::array<Vector4, 6> planes;
};

Vector4 ToVector4(Vector3 v, float w)
{
    return {v.x, v.y, v.z, w};
}

// The factor scales the color only; its alpha is dropped and w is 1.
Vector4 ToVector4(Color color, float factor = 1.0f)
{
    return {color.r * factor, color.g * factor, color.b * factor, 1.0f};
}

/// In a stack each thing hides most of the one below, which then is never worked out.
void PutNearestFirst(std::vector<MeshInstance>& instances, Vector3 forward)
{
    // The eye's position isn't subtracted: it would shift all depths by the same amount and leave
    // the order as it is.
    std::ranges::sort(instances, {}, [forward](const MeshInstance& instance) {
        return Dot({instance.rows[3], instance.rows[7], instance.rows[11]}, forward);
    });
}

} // namespace

WorldDrawer::WorldDrawer(Shaders& shaders, bool simple)
    : shaders(shaders)
    , simple(simple)
    , usualMaterial(MakeRef<Material>())
    , usualSpot(MakeRef<Material>("Particle"))
    , fineness(simple ? FinenessWithoutCard : FinenessWithCard)
{
    usualSpot->blending = Blending::Transparent;
    glGenBuffers(1, &instanceBuffer);
    glGenBuffers(1, &sunBuffer);
    // Fills place 0, so that whatever is drawn before the first lights come has a block to bind.
    // The buffers must exist by then.
    TakeOverLights({}, nullptr, nullptr);
}

WorldDrawer::~WorldDrawer()
{
    glDeleteBuffers(1, &instanceBuffer);
    glDeleteBuffers(1, &sunBuffer);
}

// Light i goes to place i + 1, so two lights make three blocks, 768 bytes. Of the lights that
// shine on a layer, the one whose mask has the fewest layers gets it.
void WorldDrawer::TakeOverLights(
    const std::vector<Light*>& lights, const Light* shadowedLight, const ShadowMap* shadows)
{
    // Place 0 is for layers without a light: only the sky shines on them.
    std::vector<std::byte> blocks((lights.size() + 1) * SunStride);
    // Places from the call before must not remain: below they are taken as indices into the new
    // list of lights.
    lightOfLayer.fill(0);
    const auto store = [&blocks](size_t place, const SunData& data) {
        std::copy_n(reinterpret_cast<const std::byte*>(&data), sizeof data, blocks.data() + place * SunStride);
    };
    // The sun's color stays zero; sky and ground are equal, so all sides get the same light.
    SunData dark{};
    dark.toSun = {0.0f, 1.0f, 0.0f, 0.0f};
    dark.skyColor = dark.groundColor = {0.7f, 0.7f, 0.7f, 1.0f};
    store(0, dark);
    for (size_t i = 0; i < lights.size(); ++i) {
        const Light& light = *lights[i];
        SunData data{};
        data.toSun = ToVector4(-light.GetTransform().Forward(), 0.0f);
        data.sunColor = ToVector4(light.color, light.intensity);
        data.skyColor = ToVector4(light.skyColor);
        data.groundColor = ToVector4(light.groundColor);
        // Other lights keep the shadow strength 0 in `toSun.w`.
        if (&light == shadowedLight && shadows) {
            data.worldToShadow = shadows->WorldToMap();
            data.toSun.w = light.shadowStrength;
            data.shadowTexel = {shadows->TexelInMap(), shadows->TexelInWorld(), 0.0f, 0.0f};
        }
        store(i + 1, data);
        for (size_t layer = 0; layer < lightOfLayer.size(); ++layer) {
            const Light* const rival = lightOfLayer[layer] == 0 ? nullptr : lights[lightOfLayer[layer] - 1];
            // A light for layer 5 alone (one bit) beats one for all 32 layers, whichever comes
            // first in the list. With equal counts the earlier one stays.
            const bool isNarrower = !rival || std::popcount(light.layerMask) < std::popcount(rival->layerMask);
            if (isNarrower && (light.layerMask >> layer & 1) != 0)
                lightOfLayer[layer] = static_cast<uint8_t>(std::min<size_t>(i + 1, 255));
        }
    }
    glBindBuffer(GL_UNIFORM_BUFFER, sunBuffer);
    glBufferData(GL_UNIFORM_BUFFER, static_cast<GLsizeiptr>(blocks.size()), blocks.data(), GL_STREAM_DRAW);
}

// The reference holds only until the next call, since a new group can make the vector move. Groups
// from earlier pictures are used again with the memory of their instances; only the first
// `groupCount` count.
WorldDrawer::Group& WorldDrawer::GroupOf(const Key& key)
{
    // A new key gets the next free place: with three groups in use it is 3, and `groupCount`
    // becomes 4.
    const auto [place, isNew] = groupPlaces.try_emplace(key, groupCount);
    if (isNew) {
        if (groupCount == groups.size())
            groups.emplace_back();
        Group& group = groups[groupCount++];
        group.key = key;
        group.instances.clear();
        group.largest = 0.0f;
    }
    return groups[place->second];
}

void WorldDrawer::Gather(const Camera& camera, RenderList& list)
{
    groupCount = 0;
    groupPlaces.clear();
    // Forgetting costs only the tolerance in `FormFor` for one picture. The remembered forms are
    // compared by address and never followed, so they may outlive their meshes.
    if (lastForms.size() > MostRememberedForms)
        lastForms.clear();
    panes.clear();
    const Matrix4 worldToClip = camera.Projection() * camera.WorldToCamera();
    const Frustum frustum(worldToClip);
    const auto sees = [&](const Box& box) {
        return (!camera.onlyWithin || camera.onlyWithin->Intersects(box)) && frustum.Sees(box);
    };
    const Vector3 eye = camera.GetTransform().Position();
    const Vector3 forward = camera.GetTransform().Forward();
    // Pixels that one unit covers, at distance 1 for a perspective camera. The factor turns
    // degrees into half the angle in radians: 60 degrees and 1080 pixels give 540 / tan(30°),
    // about 935. An orthographic camera with half height 5 has 108 at every distance.
    const float pixelsPerUnit = static_cast<float>(camera.PixelHeight()) * 0.5f
        / (camera.orthographic ? camera.HalfHeight() : std::tan(camera.fieldOfView * 0.00872665f));

    Key lastKey{};
    Group* lastGroup = nullptr;
    for (const MeshItem& item : list.Meshes()) {
        if (!item.mesh || (item.layerBit & camera.layerMask) == 0 || !sees(item.box))
            continue;
        // Depth along the view, not the straight distance. It is negative when the center lies
        // behind the eye while the box still reaches into view; the lower bound of 0.01 then makes
        // the size huge, and the mesh stays fine.
        const float distance = Dot(item.box.center - eye, forward);
        const float size = item.radius * pixelsPerUnit / (camera.orthographic ? 1.0f : std::max(distance, 0.01f));
        const std::vector<Ref<Material>>& materials = item.drawer->materials;
        for (int subMesh = 0; subMesh < item.mesh->SubMeshCount(); ++subMesh) {
            // With fewer materials than parts, the last one serves the rest: two materials on four
            // parts are used as 0, 1, 1, 1. An empty place gets the usual material.
            const Material* material = materials.empty()
                ? nullptr
                : materials[std::min(static_cast<size_t>(subMesh), materials.size() - 1)].Get();
            if (!material)
                material = usualMaterial.Get();
            // The key only borrows mesh and material, which must live until the calls have run.
            // The bit's position is the layer's number, 0x20 being layer 5; a bit of 0 has already
            // failed the mask test above.
            const Key key = {item.mesh, material, subMesh,
                lightOfLayer[static_cast<size_t>(std::countr_zero(item.layerBit))], item.isMirrored};
            // Panes keep the mesh they came with, since `FormFor` works on groups only.
            if (material->blending != Blending::Opaque) {
                panes.push_back({key, distance, item.instance});
                continue;
            }
            // An item with the same key as the opaque one before it saves the search in the map.
            // `GroupOf` may move the groups, but its result replaces `lastGroup` each time, so no
            // old address is used.
            if (!lastGroup || key != lastKey)
                lastGroup = &GroupOf(key);
            lastKey = key;
            lastGroup->instances.push_back(item.instance);
            // One form serves the whole group, so the copy that looks largest decides.
            lastGroup->largest = std::max(lastGroup->largest, size);
        }
    }
    for (const Particles* effect : list.Effects()) {
        if ((camera.layerMask >> effect->GetSceneObject().Layer() & 1) == 0)
            continue;
        // No test for being in view here: the effect is to be prepared before it has anything to
        // show.
        if (effect->ParticleCount() == 0)
            Rehearse(KeyOf(*effect));
        else if (sees(effect->WorldBox()))
            GatherParticles(camera, *effect);
    }
}

// Once for each material, whatever the mesh, until the set has grown too large and is emptied. It
// goes to the panes even if the material is opaque, and so is drawn with them after the groups.
void WorldDrawer::Rehearse(const Key& key)
{
    if (rehearsed.size() > MostRememberedForms)
        rehearsed.clear();
    if (rehearsed.insert(key.material).second)
        panes.push_back({key, 0.0f, MeshInstance{}});
}

WorldDrawer::Key WorldDrawer::KeyOf(const Particles& effect) const
{
    const Ref<Mesh> mesh = effect.mesh ? effect.mesh : Mesh::Of(Primitive::Quad);
    const Material* material = effect.materials.empty() ? nullptr : effect.materials.front().Get();
    if (!material)
        material = effect.mesh ? usualMaterial.Get() : usualSpot.Get();
    return {mesh.Get(), material, 0, lightOfLayer[static_cast<size_t>(effect.GetSceneObject().Layer())], false};
}

void WorldDrawer::GatherParticles(const Camera& camera, const Particles& effect)
{
    if (!effect.isDrawn)
        return;
    const Key key = KeyOf(effect);
    const Matrix4& placement = effect.GetTransform().LocalToWorld();
    const Quaternion toCamera = camera.GetTransform().Rotation();
    const Vector3 eye = camera.GetTransform().Position();
    const Vector3 forward = camera.GetTransform().Forward();
    // An effect is one thing among the others that are seen through; its own particles may come in any order.
    const float distance = Dot(effect.WorldBox().center - eye, forward);
    for (const Particles::Particle& particle : effect.Alive()) {
        const Vector3 position = effect.inWorldSpace ? particle.position : placement.TransformPoint(particle.position);
        const MeshInstance instance = MeshInstance::From(
            Matrix4::Placement(position, effect.RotationOf(particle, toCamera), Vector3::One * effect.SizeOf(particle)),
            effect.ColorOf(particle));
        if (key.material->blending == Blending::Opaque) {
            Group& group = GroupOf(key);
            group.instances.push_back(instance);
            // Sizes aren't worked out for particles; this counts as large. The group comes late
            // among those of its draw order and keeps a fine form: at fineness 60 it may have 60 *
            // 1000 * (1000 / 60), a million triangles.
            group.largest = 1000.0f;
        } else {
            // All particles share the effect's distance, so the stable sort in `Draw` leaves them
            // side by side and they end up in one call.
            panes.push_back({key, distance, instance});
        }
    }
}

// Walks from the finest form to coarser ones until one is within the allowance. At fineness 60 a
// radius of 30 pixels allows 1800 triangles; 120 pixels, twice the showpiece radius, allow 60 *
// 120 * 2 = 14400. If none fits, the coarsest is taken.
const Mesh& WorldDrawer::FormFor(const Group& group, bool isOnScreen)
{
    const Mesh* form = group.key.mesh;
    const Mesh*& last = lastForms[form];
    const float allowed = fineness * group.largest * std::max(group.largest / ShowpieceRadius, 1.0f);
    // A coarser form that lacks this part is not taken, so the key's `subMesh` stays valid for
    // whatever is returned.
    while (form->coarser && group.key.subMesh < form->coarser->SubMeshCount()) {
        // A form that was left a moment ago has to be clearly right again: nothing flickers between two.
        const float tolerance = form == last ? 1.2f : 1.0f;
        // Three indices make a triangle. With 1800 allowed, a form of 2000 is kept if it was the
        // last one, as the limit is then 2160; otherwise the search goes on.
        const auto triangles = static_cast<float>(form->Triangles(group.key.subMesh).size()) / 3.0f;
        if (triangles <= allowed * tolerance)
            break;
        form = form->coarser.Get();
    }
    if (isOnScreen) // A small picture of the same things must not make the large one forget.
        last = form;
    return *form;
}

// Sets every state both ways, because OpenGL keeps what the call before has left.
void WorldDrawer::SetState(const Material& material, bool isMirrored)
{
    if (material.bothSides) {
        glDisable(GL_CULL_FACE);
    } else {
        glEnable(GL_CULL_FACE);
        // Mirroring turns the corners' order around; without this the front sides would be culled.
        glFrontFace(isMirrored ? GL_CCW : GL_CW);
    }
    // See-through things write no depth, or they would hide others behind them that are drawn
    // later.
    glDepthMask(material.writesDepth && material.blending == Blending::Opaque ? GL_TRUE : GL_FALSE);
    if (material.blending == Blending::Opaque) {
        glDisable(GL_BLEND);
    } else {
        glEnable(GL_BLEND);
        SetBlending(material.blending);
    }
}

// The instances must be in `instanceBuffer` already; `first` and `count` are places in it. Without
// a program nothing is drawn or counted.
void WorldDrawer::Run(const Call& call, Renderer::Statistics& statistics)
{
    const Material& material = *call.key.material;
    const ShaderProgram* const program = shaders.Find(
        material.shader, {.withTexture = material.HasTextures() || call.source.picture, .pass = call.source.pass});
    if (!program)
        return;
    program->Use();
    program->SetProperties(material);
    if (call.source.picture)
        program->SetMainTexture(*call.source.picture);
    SetState(material, call.key.isMirrored);
    // Only this light's block is bound: place 2 starts at byte 512.
    glBindBufferRange(GL_UNIFORM_BUFFER, ShaderProgram::SunBinding, sunBuffer,
        static_cast<GLintptr>(call.key.light * SunStride), sizeof(SunData));
    const GpuMesh& mesh = GpuMesh::Of(*call.key.mesh);
    glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
    mesh.Draw(call.key.subMesh, call.first, call.count);
    ++statistics.drawCalls;
    statistics.triangles += mesh.TriangleCount(call.key.subMesh) * call.count;
    statistics.drawnObjects += call.count;
}

void WorldDrawer::Draw(const Camera& camera, RenderList& list, Renderer::Statistics& statistics)
{
    Gather(camera, list);
    for (size_t i = 0; i < groupCount; ++i)
        PutNearestFirst(groups[i].instances, camera.GetTransform().Forward());

    instances.clear();
    std::vector<Call> calls;
    const size_t trianglesBefore = statistics.triangles;
    // The call notes the list's length before its copies are appended: after 40 instances, a group
    // of 10 gets `first` 40 and `count` 10.
    const auto add = [&](const Key& key, const MeshInstance* first, size_t count) {
        calls.push_back({key, instances.size(), count});
        instances.insert(instances.end(), first, first + count);
    };

    std::vector<const Group*> order;
    order.reserve(groupCount);
    for (size_t i = 0; i < groupCount; ++i)
        order.push_back(&groups[i]);
    // The material's draw order goes before size: a group of 5 pixels with order 1 comes after one
    // of 400 pixels with order 0.
    std::stable_sort(order.begin(), order.end(), [](const Group* a, const Group* b) {
        // Small things first: what they cover of the large ones is never worked out.
        const int first = a->key.material->drawOrder;
        const int second = b->key.material->drawOrder;
        return first != second ? first < second : a->largest < b->largest;
    });
    for (const Group* group : order) {
        // A copy, because the group's own key must keep the finest mesh, under which `FormFor`
        // remembers its choice.
        Key key = group->key;
        key.mesh = &FormFor(*group, !camera.targetTexture);
        add(key, group->instances.data(), group->instances.size());
    }

    std::stable_sort(panes.begin(), panes.end(), [](const Pane& a, const Pane& b) {
        const int first = a.key.material->drawOrder;
        const int second = b.key.material->drawOrder;
        return first != second ? first < second : a.distance > b.distance;
    });
    for (const Pane& pane : panes) {
        // Only the last call can grow, as its instances end the list. Panes A A B A make three
        // calls; joining the last A to the first two would break the order from far to near.
        if (calls.empty() || calls.back().key != pane.key) {
            add(pane.key, &pane.instance, 1);
        } else {
            ++calls.back().count;
            instances.push_back(pane.instance);
        }
    }

    glEnable(GL_DEPTH_TEST);
    glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
    // One upload for all calls, so it has to wait until the last pane is in the list.
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(instances.size() * sizeof(MeshInstance)), instances.data(),
        GL_STREAM_DRAW);
    for (const Call& call : calls)
        Run(call, statistics);

    // The statistics may hold earlier cameras' triangles already, so only the difference is added.
    trianglesOfFrame += statistics.triangles - trianglesBefore;
}

// Overwrites `instanceBuffer`, which `Draw` fills anew each time. Light 0 is the block without a
// sun. These triangles don't count for `EndFrame`.
void WorldDrawer::DrawOne(const Mesh& mesh, const Matrix4& placement, const Material& material, Source source,
    Renderer::Statistics& statistics)
{
    const MeshInstance instance = MeshInstance::From(placement, Color::White);
    glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
    glBufferData(GL_ARRAY_BUFFER, sizeof instance, &instance, GL_STREAM_DRAW);
    for (int subMesh = 0; subMesh < mesh.SubMeshCount(); ++subMesh)
        Run({{&mesh, &material, subMesh, 0, false}, 0, 1, source}, statistics);
}

void WorldDrawer::EndFrame()
{
    // Emptied in either case, or the sum would go on growing where the fineness is fixed.
    const size_t drawn = std::exchange(trianglesOfFrame, 0);
    if (!simple)
        return;
    // Above 30,000 triangles the fineness falls by a tenth, from 13 to 11.7; below 22,500 it rises
    // by a twentieth. In between it stays, so that it doesn't swing to and fro.
    if (drawn > MostTrianglesWithoutCard)
        fineness = std::max(fineness * 0.9f, LeastFineness);
    else if (drawn < MostTrianglesWithoutCard * 3 / 4)
        fineness = std::min(fineness * 1.05f, FinenessWithoutCard);
}

} // namespace Engine
