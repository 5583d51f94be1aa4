#pragma once

#include "composition/ISystem.h"
#include "foundation/EngineNames.h"

namespace Engine {
class Button;
}

namespace Client {

class ICanvasViewButtonEvents {
public:
    virtual ~ICanvasViewButtonEvents() = default;
    /// After the action of a bound button has run.
    virtual Event<Handle<Engine::Button>>& ButtonClicked() = 0;
};

/// Teaches the `ButtonBinderRegistry` the buttons of canvases.
class CanvasViewButtonBinderSystem final : public KorvaneModules::Foundation::ISystem {
public:
    CanvasViewButtonBinderSystem();

    Ref<ICanvasViewButtonEvents> canvasViewButtonEvents;

    static void Describe(TypeDescription<CanvasViewButtonBinderSystem>& type);
};

} // namespace Client
