#pragma once

#include "engine/animation/SkeletonData.h"
#include "engine/math/Matrix4.h"

namespace Engine {

class Mesh;

struct Bone {
    const BoneData& data;
    Vector2 position;
    /// Degrees, anticlockwise.
    float turn = 0.0f;
    Vector2 scale;
    /// Into the space of the object that shows the skeleton, as of the last `UpdateWorldTransforms`.
    Matrix4 world;
};

struct Slot {
    const SlotData& data;
    /// None when its bone is unknown: then it isn't drawn.
    std::optional<size_t> bone;
    Color color;
};

/// One figure in its present pose.
class Skeleton {
public:
    explicit Skeleton(Ref<SkeletonData> data);

    /// Multiplies the colours of all slots.
    Color color = Color::White;

    const Ref<SkeletonData>& Data() const { return data; }
    std::vector<Slot>& Slots() { return slots; }
    // Null when there is none of that name.
    Bone* FindBone(std::string_view name);
    Slot* FindSlot(std::string_view name);

    /// Bones and the colours of slots are as the file has them.
    void SetToSetupPose();
    /// What the animation has keys for is as at that time; the rest stays. Tells nobody of events.
    void Pose(const SkeletalAnimation& animation, float seconds, bool loops);
    void UpdateWorldTransforms();
    /// One square for each slot that can be seen, with coordinates in the data's sheet.
    void WriteMesh(Mesh& mesh) const;

private:
    Ref<SkeletonData> data;
    std::vector<Bone> bones;
    std::vector<Slot> slots;
    std::vector<std::optional<size_t>> parents;
    std::vector<size_t> parentsFirst;
};

} // namespace Engine
