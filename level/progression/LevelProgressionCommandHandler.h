#pragma once

#include "foundation/EngineNames.h"
#include "runtime/console/BaseCommandHandler.h"

namespace KorvaneModules::Quarlow {

class ILevelProgressionGetter;

/// The console command "Level". It works for as long as a handler lives; the game itself makes none.
class LevelProgressionCommandHandler final : public BaseCommandHandler {
public:
    explicit LevelProgressionCommandHandler(Ref<ILevelProgressionGetter> levelProgressionGetter);
    ~LevelProgressionCommandHandler();
    LevelProgressionCommandHandler(const LevelProgressionCommandHandler&) = delete;

    /// The menus take on the look of that level at once. Throws without a handler.
    static void GotoLevel(int levelNumber);

    static void Describe(TypeDescription<LevelProgressionCommandHandler>& type);

private:
    static inline LevelProgressionCommandHandler* current = nullptr;

    const Ref<ILevelProgressionGetter> levelProgressionGetter;
};

} // namespace KorvaneModules::Quarlow
