#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace Korvane {
class UserSettingsManager;
}

namespace KorvaneModules::UserSettings {

/// Lets the settings store write when everybody else is done with the frame, or with a pause or the quit: what they
/// marked last is in the preferences before those go to the disk. Belongs to the store.
class UserSettingsManagerLifecycle final : public Component {
public:
    void Serve(Korvane::UserSettingsManager& store) { userSettings = &store; }

    void LateUpdate() override;
    void Paused(bool paused) override;
    void Quit() override;

    static void Describe(TypeDescription<UserSettingsManagerLifecycle>& type);

private:
    Korvane::UserSettingsManager* userSettings = nullptr;
};

} // namespace KorvaneModules::UserSettings
