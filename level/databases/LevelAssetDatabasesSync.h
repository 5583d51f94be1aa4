#pragma once

#include "composition/ISystemComposer.h"
#include "presentation/screens/Screens.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"

namespace KorvaneModules::LevelAssetFramework {

/// The game's say in when downloaded levels take the place of those that are loaded.
class ILevelAssetDatabasesSync {
public:
    virtual ~ILevelAssetDatabasesSync() = default;

    /// Raised when they may do so.
    virtual Event<>& Sync() = 0;
    virtual void ReceivedAssetBundle() = 0;
};

} // namespace KorvaneModules::LevelAssetFramework

namespace Client::LevelAssetDatabase {

/// Lets downloaded levels in at once while the main screen is shown; otherwise when the player comes there, or when the
/// boot is over.
class LevelAssetDatabasesSyncSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    LevelAssetDatabasesSyncSystem(const Ref<::ScreenManagement::Screens>& screens,
        const Ref<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents>& applicationLifeCycleEvents);

    Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabasesSync> sync;

    static void Describe(TypeDescription<LevelAssetDatabasesSyncSystem>& type);
};

} // namespace Client::LevelAssetDatabase
