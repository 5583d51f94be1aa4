/*
 * Writes one stored field of a component, found by name and type, and then tells the component if
 * it implements IFollowsEdits.
 */
#include "engine/scene/Editing.h"

#include "engine/scene/Component.h"

#include <fmt/format.h>
#include <stdexcept>

namespace Engine {

void Editing::TellChanged(Component& component)
{
    if (auto* const follower = dynamic_cast<IFollowsEdits*>(&component))
        follower->FieldChanged();
}

void Editing::Set(Component& component, std::string_view field, const ValueType& type, const void* value)
{
    void* address = nullptr;
    component.Class().ForEachStored(dynamic_cast<void*>(&component), [&](const TypeInfo::Member& member, void* owner) {
        // The search doesn't stop at a match: if a class and its base both store such a field, the
        // one visited last is written.
        if (member.name == field && member.type->id == type.id)
            address = member.address(owner);
    });
    if (!address) {
        throw std::invalid_argument(
            fmt::format("{} stores no {} called \"{}\"", component.Class().name, TypeName(type.id), field));
    }
    type.assign(address, value);
    TellChanged(component);
}

} // namespace Engine
