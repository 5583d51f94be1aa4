/*
 * Makes deep copies of objects with their components, stored fields and descendants. CloneTree
 * builds the new tree and reports each source part with its copy to CopyWith, which copies
 * component fields there and then. Handles are repaired through Counterparts only once the whole
 * tree exists, and the copy wakes up last, when it is complete and in its place. Copy takes the
 * same path, entered through the source's transform.
 */
#include "engine/core/MainThread.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>

namespace Engine {

namespace {

/// One stored field of a class, bases included, at its distance from the beginning of the object.
struct FieldToCopy {
    const ValueType* type;
    std::ptrdiff_t offset;
    bool holdsHandles;
};

// Judges by type alone, down through containers and records, so the answer can be kept per class:
// an empty list of handles counts too. A record whose type isn't found counts as holding none.
bool HoldsHandles(const ValueType& type)
{
    switch (type.kind) {
    case ValueKind::Handle:
        return true;
    case ValueKind::Optional:
    case ValueKind::List:
    case ValueKind::Dictionary:
        return HoldsHandles(type.inner());
    case ValueKind::Record: {
        bool holds = false;
        if (const TypeInfo* info = Types::Find(type.id)) {
            info->ForEachStored(
                nullptr, [&](const TypeInfo::Member& member, void*) { holds |= HoldsHandles(*member.type); });
        }
        return holds;
    }
    default:
        return false;
    }
}

// Measures the fields on the first object of a class and reuses the result for later ones, which
// share its layout. `example` must be the beginning of the complete object: a member at 0x1040 in
// an object at 0x1000 gets offset 64. The map has no lock and relies on CopyWith being bound to
// the main thread.
const std::vector<FieldToCopy>& FieldsOf(const TypeInfo& info, void* example)
{
    static std::unordered_map<const TypeInfo*, std::vector<FieldToCopy>> known;
    const auto [place, isNew] = known.try_emplace(&info);
    if (isNew) {
        info.ForEachStored(example, [&](const TypeInfo::Member& member, void* object) {
            const std::ptrdiff_t offset = static_cast<char*>(member.address(object)) - static_cast<char*>(example);
            place->second.push_back({member.type, offset, HoldsHandles(*member.type)});
        });
    }
    return place->second;
}

/// Which part of the copy stands for which part of the source.
class Counterparts {
public:
    void Add(const HandleTarget& source, HandleTarget& copy) { pairs.emplace_back(source.UniqueId(), &copy); }
    // Must run after the last Add and before the first Find, which needs the pairs sorted by id.
    void Close() { std::sort(pairs.begin(), pairs.end()); }
    HandleTarget* Find(const HandleTarget& source) const
    {
        // With ids 3, 7 and 9, a search for 8 stops at 9, whose id differs, and gives null.
        const auto place = std::lower_bound(pairs.begin(), pairs.end(), source.UniqueId(),
            [](const auto& pair, uint32_t id) { return pair.first < id; });
        return place != pairs.end() && place->first == source.UniqueId() ? place->second : nullptr;
    }

private:
    std::vector<std::pair<uint32_t, HandleTarget*>> pairs;
};

// A handle to something outside the source has no counterpart and keeps pointing at the original;
// an empty one stays empty.
void PointIntoCopy(const ValueType& type, void* value, const Counterparts& counterparts)
{
    switch (type.kind) {
    case ValueKind::Handle:
        if (const HandleTarget* const target = type.handle(value)) {
            if (HandleTarget* const counterpart = counterparts.Find(*target))
                type.setHandle(value, counterpart);
        }
        break;
    case ValueKind::Optional:
    case ValueKind::List:
    case ValueKind::Dictionary:
        for (size_t i = 0; i < type.count(value); ++i)
            PointIntoCopy(type.inner(), type.at(value, i), counterparts);
        break;
    case ValueKind::Record:
        if (const TypeInfo* info = Types::Find(type.id)) {
            info->ForEachStored(value, [&](const TypeInfo::Member& member, void* object) {
                PointIntoCopy(*member.type, member.address(object), counterparts);
            });
        }
        break;
    default:
        break;
    }
}

/// What died with a dead object counts, but no transform that another has replaced.
bool IsCopied(const Component& component, const SceneObject& source)
{
    if (component.IsAlive())
        return true;
    return !source.IsAlive() && (&component == &source.GetTransform() || !dynamic_cast<const Transform*>(&component));
}

} // namespace

std::unique_ptr<SceneObject> Scene::CloneTree(const SceneObject& source, const OnCloned& cloned)
{
    std::unique_ptr<SceneObject> copy(new SceneObject(source.name, true, false));
    copy->tag = source.tag;
    copy->layer = source.layer;
    copy->hideFlags = source.hideFlags;
    copy->active = source.active;
    // The object is reported before its components, and those before the children.
    cloned(source, *copy, nullptr);
    copy->components.reserve(source.components.size());
    for (const auto& component : source.components) {
        if (!IsCopied(*component, source))
            continue;
        const TypeInfo& info = component->Class();
        void* const made = info.create ? info.create() : nullptr;
        // Cast turns the address of the whole object into that of its Component part, which need
        // not lie at the beginning.
        auto* const clone = static_cast<Component*>(made ? info.Cast(made, typeid(Component)) : nullptr);
        if (!clone)
            throw std::logic_error("Only registered components can be copied: " + info.fullName);
        clone->enabled = component->enabled;
        copy->Attach(std::unique_ptr<Component>(clone), info);
        cloned(*component, *clone, &info);
    }
    copy->children.reserve(source.children.size());
    for (const auto& child : source.children) {
        // Dead children of a living object stay out; those of a dead one died with it and are
        // copied.
        if (!child->IsAlive() && source.IsAlive())
            continue;
        copy->children.push_back(CloneTree(*child, cloned));
        copy->children.back()->parent = copy.get();
    }
    return copy;
}

SceneObject& Scene::Copy(const SceneObject& source, SceneObject* parent)
{
    return CopyWith(source.GetTransform(), parent).GetSceneObject();
}

Component& Scene::CopyWith(const Component& wanted, SceneObject* parent)
{
    MainThread::Require("the scene");
    CheckParent(parent);
    struct ToRepair {
        const ValueType* type;
        void* value;
    };
    Counterparts counterparts;
    std::vector<ToRepair> repairs;
    const SceneObject& source = wanted.GetSceneObject();
    std::unique_ptr<SceneObject> owned =
        CloneTree(source, [&](const HandleTarget& original, HandleTarget& clone, const TypeInfo* info) {
            counterparts.Add(original, clone);
            if (!info)
                return;
            // A dynamic_cast to void* gives the beginning of the complete object, from which
            // FieldsOf measures.
            auto* const from = static_cast<char*>(dynamic_cast<void*>(const_cast<HandleTarget*>(&original)));
            auto* const to = static_cast<char*>(dynamic_cast<void*>(&clone));
            for (const FieldToCopy& field : FieldsOf(*info, from)) {
                field.type->assign(to + field.offset, from + field.offset);
                // This has to wait, as the handle may point to a part that isn't cloned yet.
                if (field.holdsHandles)
                    repairs.push_back({field.type, to + field.offset});
            }
        });
    counterparts.Close();
    for (const ToRepair& repair : repairs)
        PointIntoCopy(*repair.type, repair.value, counterparts);

    SceneObject& copy = *owned;
    copy.name += "(Clone)";
    copy.parent = parent;
    copy.Siblings().push_back(std::move(owned));
    Scene& scene = Current();
    // Below a dead parent the copy is dead from the start and queued for freeing, so Refresh wakes
    // nothing in it.
    if (parent && !parent->IsAlive()) {
        scene.MarkDead(copy);
        scene.dead.push_back({copy, nullptr});
    }
    auto& counterpart = dynamic_cast<Component&>(*counterparts.Find(wanted));
    // Comes last, so that callbacks find the copy named, placed and with its handles repaired.
    scene.Refresh(copy);
    return counterpart;
}

} // namespace Engine
