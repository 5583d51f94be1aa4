#pragma once

#include "engine/scene/Component.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::ComponentLifecycle {

/// Put on a scene object to announce all of its components, itself included, through `LifecycleBroadcasting`.
class LifecycleBroadcaster : public Engine::Component {
public:
    void Created() override;
    void Start() override;
    void Destroyed() override;
    void Enabled() override;
    void Disabled() override;

    static void Describe(Engine::TypeDescription<LifecycleBroadcaster>& type);
};

/// Base of components that announce themselves. Who overrides a callback calls the one of this class too.
class ComponentLifecycleBroadcaster : public Engine::Component {
public:
    void Created() override;
    void Start() override;
    void Destroyed() override;
    void Enabled() override;
    void Disabled() override;

    static void Describe(Engine::TypeDescription<ComponentLifecycleBroadcaster>& type);
};

} // namespace KorvaneModules::ComponentLifecycle
