#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>

namespace Engine {

/// A call that content asks for: a registered operation of a component, with at most one constant written as text.
class AuthoredCall {
public:
    /// Throws `std::invalid_argument` when there is no such operation, or the text is nothing that it takes.
    AuthoredCall(Component& target, std::string operation, const std::string& argument);

    /// Nothing happens when the component is gone.
    void operator()() const;

private:
    Handle<Component> target;
    std::string operation;
    std::shared_ptr<void> constant;
};

} // namespace Engine
