#pragma once

#include "boot/Boot_DI.h"

#include <string>

namespace KorvaneModules::Quarlow {
class QuarlowLevel;
}

/// Starts the whole game without the boot view, the main screen and the views before a level, and plays sessions for
/// ever: one level until it is won, then the next. The guest never runs out of lives. Overwrites the stored progress:
/// give it a state of its own.
class GuestBoot final : public Boot_DI {
public:
    /// Makes it in the scene. Throws, with the names that there are, when there is no such level.
    static GuestBoot& StartAt(const std::string& levelName);
    /// The same with one level that the game doesn't have, again and again.
    static GuestBoot& StartWith(Engine::Ref<KorvaneModules::Quarlow::QuarlowLevel> level);

protected:
    void ConfigureDI(IDIConfiguration& configuration, DIContainer& diContainer) override;
    Fibers::Routine LoadAssets(DIContainer* diContainer) override;
    Fibers::Routine StartGame(Engine::Ref<IDIInstanceLocator> locator) override;

private:
    int firstLevelNumber = 1;
    Engine::Ref<KorvaneModules::Quarlow::QuarlowLevel> onlyLevel;
};
