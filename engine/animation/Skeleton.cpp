/*
 * Holds the changeable pose of one figure over shared SkeletonData, and turns it into a mesh. The
 * constructor resolves the names of parents and slot bones to indices, and sorts the bones so that
 * parents come first. Posing changes only local values; UpdateWorldTransforms has to follow before
 * WriteMesh, which reads the world matrices. Several calls of Pose may come before that, each
 * overwriting just what it has keys for.
 */
#include "engine/animation/Skeleton.h"

#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/render/Mesh.h"

#include <algorithm>
#include <numeric>

namespace Engine {

Skeleton::Skeleton(Ref<SkeletonData> skeletonData)
    : data(std::move(skeletonData))
{
    // Each Bone refers into `data->bones`, so that list mustn't change while the skeleton lives.
    // The size of `bones` before the push is the index of the present bone, which keeps `parents`
    // in step.
    for (const BoneData& bone : data->bones) {
        parents.push_back(data->ParentOf(bones.size()));
        bones.push_back({bone});
    }
    for (const SlotData& slot : data->slots)
        slots.push_back({slot, data->FindBone(slot.bone)});

    parentsFirst.resize(bones.size());
    std::iota(parentsFirst.begin(), parentsFirst.end(), 0);
    // Sorts by the number of bones above. With hand under arm under root, listed in that order,
    // the depths are 2, 1 and 0, and root comes first. The walk upwards ends because ParentOf
    // gives none for a bone in a circle.
    std::ranges::stable_sort(parentsFirst, {}, [this](size_t bone) {
        int depth = 0;
        for (std::optional<size_t> above = parents[bone]; above; above = parents[*above])
            ++depth;
        return depth;
    });
    SetToSetupPose();
    UpdateWorldTransforms();
}

Bone* Skeleton::FindBone(std::string_view name)
{
    const std::optional<size_t> index = data->FindBone(name);
    return index ? &bones[*index] : nullptr;
}

Slot* Skeleton::FindSlot(std::string_view name)
{
    const std::optional<size_t> index = data->FindSlot(name);
    return index ? &slots[*index] : nullptr;
}

void Skeleton::SetToSetupPose()
{
    for (Bone& bone : bones) {
        bone.position = bone.data.position;
        bone.turn = bone.data.turn;
        bone.scale = bone.data.scale;
    }
    for (Slot& slot : slots)
        slot.color = slot.data.color;
}

void Skeleton::Pose(const SkeletalAnimation& animation, float seconds, bool loops)
{
    // A duration of 0 is treated as not looping, so Repeat isn't given an empty range. Without
    // looping, 5 seconds into an animation of 2 gives the pose at 2.
    const bool goesRound = loops && animation.duration > 0.0f;
    const float time = goesRound ? Repeat(seconds, animation.duration) : std::min(seconds, animation.duration);
    for (const BoneKeys& keys : animation.bones) {
        Bone* const bone = FindBone(keys.bone);
        if (!bone)
            continue;
        // Keys are relative to the setup pose: they are added to position and turn but multiply
        // the scale. A setup x of 10 with a key of 3 gives 13, and a setup scale of 2 with a key
        // of 1.5 gives 3.
        if (keys.x)
            bone->position.x = bone->data.position.x + keys.x.Evaluate(time);
        if (keys.y)
            bone->position.y = bone->data.position.y + keys.y.Evaluate(time);
        if (keys.turn)
            bone->turn = bone->data.turn + keys.turn.Evaluate(time);
        if (keys.scaleX)
            bone->scale.x = bone->data.scale.x * keys.scaleX.Evaluate(time);
        if (keys.scaleY)
            bone->scale.y = bone->data.scale.y * keys.scaleY.Evaluate(time);
    }
    for (const SlotKeys& keys : animation.slots) {
        // Unlike the keys of bones, this replaces the colour outright, whatever the setup colour
        // is.
        if (Slot* const slot = FindSlot(keys.slot))
            slot->color = keys.color.Evaluate(time);
    }
}

void Skeleton::UpdateWorldTransforms()
{
    // In this order the parent's matrix is already that of the new pose when a child multiplies by
    // it; otherwise the child would follow the pose before.
    for (const size_t index : parentsFirst) {
        Bone& bone = bones[index];
        const Matrix4 local = Matrix4::Placement({bone.position.x, bone.position.y, 0.0f},
            Quaternion::Euler(0.0f, 0.0f, bone.turn), {bone.scale.x, bone.scale.y, 1.0f});
        bone.world = parents[index] ? bones[*parents[index]].world * local : local;
    }
}

void Skeleton::WriteMesh(Mesh& mesh) const
{
    std::vector<Vector3> vertices;
    std::vector<Color> colors;
    std::vector<Vector2> textureCoordinates;
    std::vector<uint32_t> triangles;
    for (size_t i = 0; i < slots.size(); ++i) {
        const SlotData& slot = slots[i].data;
        const std::optional<size_t> bone = slots[i].bone;
        // Parts are found by the index of the slot, so GetSheet has to gather the sprites in the
        // order of the slots.
        const Rect part = data->GetSheet().parts[i];
        const Color shown = slots[i].color * color;
        // Skipped slots add no corners, so an index into `vertices` can't be worked out from the
        // slot's index.
        if (!bone || part.width <= 0.0f || shown.a <= 0.0f)
            continue;
        // The four corners aren't added yet, so the size is the index of the first: the second
        // square gets 4, 5, 6 and 4, 6, 7.
        for (const uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u})
            triangles.push_back(static_cast<uint32_t>(vertices.size()) + corner);
        for (const Vector2 corner : {Vector2{0, 0}, Vector2{0, 1}, Vector2{1, 1}, Vector2{1, 0}}) {
            // The position is the middle of the square: with position (1, 0) and size (2, 2),
            // corner (0, 1) lies at (0, 1).
            const Vector2 point = slot.position + (corner - Vector2::One * 0.5f) * slot.size;
            vertices.push_back(bones[*bone].world.TransformPoint({point.x, point.y, 0.0f}));
            colors.push_back(shown);
            textureCoordinates.push_back(part.Min() + corner * part.Size());
        }
    }
    mesh.Clear();
    mesh.SetVertices(std::move(vertices));
    mesh.SetColors(std::move(colors));
    mesh.SetTextureCoordinates(std::move(textureCoordinates));
    mesh.SetTriangles(std::move(triangles));
}

} // namespace Engine
