/*
 * Declares a system that carries the `ISystemInfo` for others, the builder that makes it, and the
 * listener that the builder puts into the scene.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"
#include "runtime/device/ISystemInfo.h"

namespace KorvaneModules::SystemInfoHelperModule {

/// Makes the phone look again each time the game comes back to the foreground.
class SystemInfoNativeListener final : public Component {
public:
    void Paused(bool paused) override;

    static void Describe(TypeDescription<SystemInfoNativeListener>& type);
};

struct SystemInfoSystem final : Foundation::ISystem {
    // Empty until Build sets it. Others receive it under the name "systemInfo".
    Ref<ISystemInfo> systemInfo;

    static void Describe(TypeDescription<SystemInfoSystem>& type);
};

class SystemInfoHelperSystemBuilder final : public Foundation::ISystemBuilder {
public:
    Ref<Foundation::ISystem> Build() override;
    // Has to name the type that Build makes, so change the two together.
    Engine::TypeId GetSystemType() const override { return typeid(SystemInfoSystem); }

    static void Describe(TypeDescription<SystemInfoHelperSystemBuilder>& type);
};

} // namespace KorvaneModules::SystemInfoHelperModule
