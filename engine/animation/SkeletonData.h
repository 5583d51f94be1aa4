#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Curve.h"
#include "engine/math/Gradient.h"
#include "engine/math/Rect.h"
#include "engine/math/Vector2.h"
#include "engine/resources/DataAsset.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Sprite;
class Texture;

/// A joint as it is at rest, seen from its parent.
struct BoneData {
    std::string name;
    /// Empty: the object that shows the skeleton.
    std::string parent;
    Vector2 position;
    /// Degrees, anticlockwise.
    float turn = 0.0f;
    Vector2 scale = {1.0f, 1.0f};

    static void Describe(TypeDescription<BoneData>& type);
};

/// A picture that a bone carries.
struct SlotData {
    std::string name;
    std::string bone;
    Ref<Sprite> sprite;
    /// Of the picture's middle, seen from the bone.
    Vector2 position;
    Vector2 size = {1.0f, 1.0f};
    Color color = Color::White;

    static void Describe(TypeDescription<SlotData>& type);
};

/// How one bone moves, by seconds: places and turns are added to those at rest, scales are factors. What has no curve
/// is left alone.
struct BoneKeys {
    std::string bone;
    Curve x;
    Curve y;
    Curve turn;
    Curve scaleX;
    Curve scaleY;

    static void Describe(TypeDescription<BoneKeys>& type);
};

struct SlotKeys {
    std::string slot;
    /// By seconds.
    Gradient color;

    static void Describe(TypeDescription<SlotKeys>& type);
};

/// A moment of an animation that code can wait for or jump to.
struct SkeletalEvent {
    std::string name;
    float time = 0.0f; // seconds

    static void Describe(TypeDescription<SkeletalEvent>& type);
};

struct SkeletalAnimation {
    std::string name;
    float duration = 1.0f; // seconds
    std::vector<BoneKeys> bones;
    std::vector<SlotKeys> slots;
    /// In order of time, once loaded.
    std::vector<SkeletalEvent> events;

    static void Describe(TypeDescription<SkeletalAnimation>& type);
};

/// A flat figure of stiff pictures on bones, with its animations. Shared by all who show it.
class SkeletonData final : public DataAsset {
public:
    struct Fault {
        std::string field;
        std::string text;
    };
    /// The pictures of all slots in one texture, so that a figure is one mesh.
    struct Sheet {
        Ref<Texture> texture;
        /// For each slot, as 0..1 of the texture; empty without a picture.
        std::vector<Rect> parts;
    };

    std::vector<BoneData> bones;
    /// Later ones cover earlier ones.
    std::vector<SlotData> slots;
    std::vector<SkeletalAnimation> animations;

    // Each finds the first of that name.
    std::optional<size_t> FindBone(std::string_view name) const;
    std::optional<size_t> FindSlot(std::string_view name) const;
    const SkeletalAnimation* FindAnimation(std::string_view name) const;

    /// None for a root, and for a bone whose parent is unknown or lies in a circle with it.
    std::optional<size_t> ParentOf(size_t bone) const;
    /// Made when it is first asked for.
    const Sheet& GetSheet() const;
    std::vector<Fault> Faults() const;

    void AfterLoad() override;
    static void Describe(TypeDescription<SkeletonData>& type);

private:
    bool IsOwnAncestor(size_t bone) const;

    mutable std::optional<Sheet> sheet;
};

} // namespace Engine
