/*
 * Answers questions about a figure's stored bones, slots and animations, and lists what is wrong
 * with them. Everything refers to everything else by name, and the lookups here turn names into
 * indices or pointers. Skeleton relies on ParentOf to break circles and on GetSheet for its
 * texture coordinates. AfterLoad puts events in order, while Faults only reports and changes
 * nothing.
 */
#include "engine/animation/SkeletonData.h"

#include "engine/animation/internal/SpriteSheet.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/Sprite.h"

#include <algorithm>
#include <fmt/format.h>

namespace Engine {

namespace {

// Searches from the front, so of several items with one name only the first can be found.
template <class Named> std::optional<size_t> IndexOf(const std::vector<Named>& list, std::string_view name)
{
    const auto found = std::ranges::find(list, name, &Named::name);
    return found == list.end() ? std::nullopt : std::optional<size_t>(found - list.begin());
}

template <class Named>
void AddRepeatedNames(const std::vector<Named>& list, std::string_view field, std::vector<SkeletonData::Fault>& faults)
{
    for (size_t i = 0; i < list.size(); ++i) {
        // An item whose name leads to another index is a repetition. With the names a, b, a, the
        // item at 2 finds 0 and is reported; the first a isn't.
        if (IndexOf(list, list[i].name) != i)
            faults.push_back({fmt::format("{}[{}].name", field, i), fmt::format("\"{}\" is taken", list[i].name)});
    }
}

} // namespace

std::optional<size_t> SkeletonData::FindBone(std::string_view name) const
{
    return IndexOf(bones, name);
}

std::optional<size_t> SkeletonData::FindSlot(std::string_view name) const
{
    return IndexOf(slots, name);
}

// The pointer goes into `animations` and holds only as long as that list isn't changed. Null for
// an unknown name.
const SkeletalAnimation* SkeletonData::FindAnimation(std::string_view name) const
{
    const std::optional<size_t> index = IndexOf(animations, name);
    return index ? &animations[*index] : nullptr;
}

bool SkeletonData::IsOwnAncestor(size_t bone) const
{
    std::optional<size_t> ancestor = bone;
    // A way up through different bones can't be longer than their number, so the limit loses
    // nothing. It is needed for a bone that hangs on a circle without being part of it: the walk
    // would go round forever without meeting that bone, and the answer is false. With two bones
    // that are each other's parent, the second step comes back to the start and gives true.
    for (size_t steps = 0; ancestor && steps < bones.size(); ++steps) {
        const std::string& parent = bones[*ancestor].parent;
        ancestor = parent.empty() ? std::nullopt : FindBone(parent);
        if (ancestor == bone)
            return true;
    }
    return false;
}

std::optional<size_t> SkeletonData::ParentOf(size_t bone) const
{
    // Every bone in a circle becomes a root, and so does one whose parent is unknown. Bones that
    // merely hang on a circle keep their parent.
    return bones[bone].parent.empty() || IsOwnAncestor(bone) ? std::nullopt : FindBone(bones[bone].parent);
}

const SkeletonData::Sheet& SkeletonData::GetSheet() const
{
    // Packed at the first call and kept, so a sprite changed in a slot after that doesn't show up
    // in the sheet.
    if (!sheet) {
        std::vector<Ref<Sprite>> sprites;
        // Slots without a sprite are passed on too: leaving them out would shift the indices of
        // those behind them.
        for (const SlotData& slot : slots)
            sprites.push_back(slot.sprite);
        sheet = PackSprites(sprites);
    }
    return *sheet;
}

// Goes through everything instead of stopping at the first fault, and names the field of each,
// such as bones[2].parent.
std::vector<SkeletonData::Fault> SkeletonData::Faults() const
{
    std::vector<Fault> faults;
    const auto needBone = [&](std::string field, const std::string& name) {
        if (!FindBone(name))
            faults.push_back({std::move(field), fmt::format("there is no bone \"{}\"", name)});
    };

    AddRepeatedNames(bones, "bones", faults);
    AddRepeatedNames(slots, "slots", faults);
    AddRepeatedNames(animations, "animations", faults);
    for (size_t i = 0; i < bones.size(); ++i) {
        const std::string field = fmt::format("bones[{}].parent", i);
        // The parent of a bone in a circle does exist, so a search for it would find nothing
        // wrong. An empty parent is no fault either: it marks a root.
        if (IsOwnAncestor(i))
            faults.push_back({field, fmt::format("\"{}\" lies in a circle of bones", bones[i].name)});
        else if (!bones[i].parent.empty())
            needBone(field, bones[i].parent);
    }
    // Here an empty name isn't let through as it is for parents: a slot has to name a bone.
    for (size_t i = 0; i < slots.size(); ++i)
        needBone(fmt::format("slots[{}].bone", i), slots[i].bone);
    for (size_t a = 0; a < animations.size(); ++a) {
        const SkeletalAnimation& animation = animations[a];
        if (animation.duration < 0.0f)
            faults.push_back({fmt::format("animations[{}].duration", a), "it is below 0"});
        for (size_t i = 0; i < animation.bones.size(); ++i)
            needBone(fmt::format("animations[{}].bones[{}].bone", a, i), animation.bones[i].bone);
        for (size_t i = 0; i < animation.slots.size(); ++i) {
            if (const std::string& slot = animation.slots[i].slot; !FindSlot(slot)) {
                faults.push_back(
                    {fmt::format("animations[{}].slots[{}].slot", a, i), fmt::format("there is no slot \"{}\"", slot)});
            }
        }
        for (const SkeletalEvent& event : animation.events) {
            // Both ends are allowed: in an animation of 2 seconds an event at 2 is fine and one at
            // 2.1 is reported. With a duration below 0, every event is.
            if (event.time < 0.0f || event.time > animation.duration) {
                faults.push_back({fmt::format("animations[{}].events", a),
                    fmt::format("\"{}\" lies outside the animation", event.name)});
            }
        }
    }
    return faults;
}

void SkeletonData::AfterLoad()
{
    // Events of the same time keep the order that they were loaded in.
    for (SkeletalAnimation& animation : animations)
        std::ranges::stable_sort(animation.events, {}, &SkeletalEvent::time);
}

void BoneData::Describe(TypeDescription<BoneData>& type)
{
    type.Stored<&BoneData::name>("name")
        .Stored<&BoneData::parent>("parent")
        .Stored<&BoneData::position>("position")
        .Stored<&BoneData::turn>("turn")
        .Stored<&BoneData::scale>("scale");
}

void SlotData::Describe(TypeDescription<SlotData>& type)
{
    // The sprite alone is Optional: a slot may be there without a picture.
    type.Stored<&SlotData::name>("name")
        .Stored<&SlotData::bone>("bone")
        .Stored<&SlotData::sprite>("sprite", Optional)
        .Stored<&SlotData::position>("position")
        .Stored<&SlotData::size>("size")
        .Stored<&SlotData::color>("color");
}

void BoneKeys::Describe(TypeDescription<BoneKeys>& type)
{
    // The values for x, y and turn are offsets from the setup pose and the scales are factors on
    // it, as Skeleton::Pose applies them.
    type.Stored<&BoneKeys::bone>("bone")
        .Stored<&BoneKeys::x>("x")
        .Stored<&BoneKeys::y>("y")
        .Stored<&BoneKeys::turn>("turn")
        .Stored<&BoneKeys::scaleX>("scaleX")
        .Stored<&BoneKeys::scaleY>("scaleY");
}

void SlotKeys::Describe(TypeDescription<SlotKeys>& type)
{
    type.Stored<&SlotKeys::slot>("slot").Stored<&SlotKeys::color>("color");
}

void SkeletalEvent::Describe(TypeDescription<SkeletalEvent>& type)
{
    // The time counts from the start of the animation and is what AfterLoad sorts by.
    type.Stored<&SkeletalEvent::name>("name").Stored<&SkeletalEvent::time>("time");
}

void SkeletalAnimation::Describe(TypeDescription<SkeletalAnimation>& type)
{
    type.Stored<&SkeletalAnimation::name>("name")
        .Stored<&SkeletalAnimation::duration>("duration")
        .Stored<&SkeletalAnimation::bones>("bones")
        .Stored<&SkeletalAnimation::slots>("slots")
        .Stored<&SkeletalAnimation::events>("events");
}

void SkeletonData::Describe(TypeDescription<SkeletonData>& type)
{
    // The packed sheet isn't stored, since GetSheet can make it from the sprites of the slots.
    type.Is<DataAsset>()
        .Stored<&SkeletonData::bones>("bones")
        .Stored<&SkeletonData::slots>("slots")
        .Stored<&SkeletonData::animations>("animations");
}

} // namespace Engine
