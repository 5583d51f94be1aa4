/*
 * Declares the steps that lead to a store launcher: the builder makes the system, the factory
 * picks the launcher, and the system carries it to its users. Users see an IStoreLauncher, so a
 * change of store stays within the factory.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "foundation/EngineNames.h"
#include "runtime/constants/IConstantsProvider.h"
#include "runtime/stores/IStoreLauncher.h"

namespace KorvaneModules::AppStoreLauncher {

/// The one place that knows for which store the game is built.
class StoreLauncherFactory {
public:
    explicit StoreLauncherFactory(Ref<Foundation::IConstantsProvider> constantsProvider);

    Ref<IStoreLauncher> GetPlatformStoreLauncher() const;

private:
    const Ref<Foundation::IConstantsProvider> constantsProvider; // for stores whose ids aren't package names
};

// Plain carrier without logic of its own; storeLauncher is set by the builder's Build.
struct AppStoreLauncherSystem final : Foundation::ISystem {
    Ref<IStoreLauncher> storeLauncher;

    static void Describe(TypeDescription<AppStoreLauncherSystem>& type);
};

class AppStoreLauncherSystemBuilder final : public Foundation::ISystemBuilder {
public:
    explicit AppStoreLauncherSystemBuilder(Ref<Foundation::IConstantsProvider> constantsProvider);

    Ref<Foundation::ISystem> Build() override;
    // Has to name the type that Build creates, since Build returns it merely as an ISystem.
    Engine::TypeId GetSystemType() const override { return typeid(AppStoreLauncherSystem); }

    static void Describe(TypeDescription<AppStoreLauncherSystemBuilder>& type);

private:
    const Ref<Foundation::IConstantsProvider> constantsProvider;
};

} // namespace KorvaneModules::AppStoreLauncher
