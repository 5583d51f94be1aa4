#pragma once

#include "engine/scene/Component.h"
#include "engine/text/DateTime.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"

/// Carries out the saves that were asked for, and one at each pause. `Configure` puts it into the scene.
class KorvanePlayerPrefs::KorvanePlayerPrefsLifecycle final : public Engine::Component {
public:
    std::function<bool()> pauseSave;
    int32_t minimumSecondsBetweenSaves = 10;

    /// UTC; the smallest date until there was one.
    Engine::DateTime LastLateUpdateSave() const { return lastLateUpdateSave; }

    void LateUpdate() override;
    void Paused(bool paused) override;

private:
    Engine::DateTime lastLateUpdateSave;
};
