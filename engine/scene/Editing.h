#pragma once

#include "engine/types/ValueType.h"

#include <string_view>

namespace Engine {

class Component;

/// For components that follow what a host, a tool that edits scenes, does to their stored fields.
class IFollowsEdits {
public:
    virtual ~IFollowsEdits() = default;
    virtual void FieldChanged() = 0;
};

/// How a host changes components.
class Editing {
public:
    /// Writes the stored field of that name and tells the component. Throws when it has none of that type.
    template <class T> static void Set(Component& component, std::string_view field, const T& value)
    {
        Set(component, field, ValueTypeOf<T>(), &value);
    }
    /// After stored fields were written in any other way.
    static void TellChanged(Component& component);

private:
    static void Set(Component& component, std::string_view field, const ValueType& type, const void* value);
};

} // namespace Engine
