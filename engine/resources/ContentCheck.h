#pragma once

#include "engine/core/TypeId.h"

#include <string>
#include <vector>

namespace Engine {

/// Attribute of a component's class or interface that does nothing without another component on its object. Unlike a
/// companion that one isn't added: which of its subclasses it is to be is the author's choice.
struct NeedsBeside {
    TypeId component;
};

/// A component that knows more of what it needs than its fields tell. The content check asks it in its template.
class IChecksItself {
public:
    virtual ~IChecksItself() = default;
    virtual std::vector<std::string> Faults() const = 0;
};

/// Loads every file of the content folder and copies every template. One line for each fault, with file, object path
/// and field: unknown classes and fields, unset references, broken paths, unregistered operations, missing neighbours.
std::vector<std::string> CheckContent();

} // namespace Engine
