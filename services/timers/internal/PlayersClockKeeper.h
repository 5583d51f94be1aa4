#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"
#include "runtime/preferences/LocalStorageObject.h"

#include <cstdint>
#include <string>

namespace KorvaneModules::TimeTracking {

/// What all witnesses said at one moment. In ticks, the times as those of `Engine::Clock::UtcTicks`.
struct PlayersClockRecord {
    int64_t PlayersTime = 0;
    int64_t DeviceTime = 0;
    /// Empty where the machine tells none.
    std::string MachineStart;
    int64_t Uptime = 0;

    static void Describe(TypeDescription<PlayersClockRecord>& type);
};

/// Carries the player's clock from run to run. It stores where things stand once a minute, and with each pause and the
/// end: so a kill wins back a minute at most.
class PlayersClockKeeper final : public Component {
public:
    /// Made at the first look at the clock.
    static PlayersClockKeeper& Current();

    int64_t Now() const;

    void Created() override;
    void LateUpdate() override;
    void Paused(bool paused) override;
    void Quit() override;

    static void Describe(TypeDescription<PlayersClockKeeper>& type);

private:
    void Store();

    Ref<KorvanePrefs::ILocalStorageObject<PlayersClockRecord>> storage;
    PlayersClockRecord stored;
    /// The player's time when the real time of this run was 0.
    int64_t timeAtStart = 0;
};

} // namespace KorvaneModules::TimeTracking
