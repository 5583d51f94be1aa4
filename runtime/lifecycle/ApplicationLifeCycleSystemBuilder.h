#pragma once

#include "composition/ISystemBuilder.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::ApplicationLifeCycle {

/// The first system of the boot. Building it also notes that a run has begun.
class ApplicationLifeCycleSystemBuilder final : public Foundation::ISystemBuilder {
public:
    static constexpr const char* DOMAIN_NAMESPACE = "ApplicationLifeCycle";

    /// Both are the same object.
    struct System final : Foundation::ISystem {
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations" // For those who still ask by the older name.
        Ref<Foundation::IApplicationLifeCycleEvents> foundationApplicationLifeCycleEvents;
#pragma clang diagnostic pop
        Ref<IApplicationLifeCycleEvents> applicationLifeCycleEvents;

        static void Describe(TypeDescription<System>& type);
    };

    Ref<Foundation::ISystem> Build() override;
    Engine::TypeId GetSystemType() const override { return typeid(System); }

    static void Describe(TypeDescription<ApplicationLifeCycleSystemBuilder>& type);
};

} // namespace KorvaneModules::ApplicationLifeCycle
