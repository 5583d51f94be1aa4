#pragma once

#include "engine/scene/Component.h"
#include "engine/types/TypeDescription.h"

namespace Code::Dummy {

/// Does nothing: for where a template needs some behaviour.
class DummyScript final : public Engine::Component {
public:
    static void Describe(Engine::TypeDescription<DummyScript>& type) { type.Is<Engine::Component>(); }
};

} // namespace Code::Dummy
