#pragma once

#include "foundation/EngineNames.h"
#include "runtime/console/BaseCommandHandler.h"

#include <functional>

namespace KorvaneModules::Quarlow {

class ILevelProgressionGetter;

/// The console command "Level". It works for as long as a handler lives; the game itself makes none.
class LevelProgressionCommandHandler final : public BaseCommandHandler {
public:
    /// `forceContextUpdate` lets the current playing context look at the next level anew.
    LevelProgressionCommandHandler(
        Ref<ILevelProgressionGetter> levelProgressionGetter, std::function<void()> forceContextUpdate);
    ~LevelProgressionCommandHandler();
    LevelProgressionCommandHandler(const LevelProgressionCommandHandler&) = delete;

    /// Throws without a handler.
    static void GotoLevel(int levelNumber);

    static void Describe(TypeDescription<LevelProgressionCommandHandler>& type);

private:
    static inline LevelProgressionCommandHandler* current = nullptr;

    const Ref<ILevelProgressionGetter> levelProgressionGetter;
    const std::function<void()> forceContextUpdate;
};

} // namespace KorvaneModules::Quarlow
