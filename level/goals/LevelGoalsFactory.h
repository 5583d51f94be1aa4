#pragma once

#include "level/goals/ILevelGoals.h"

namespace KorvaneModules::Quarlow {
class IWorld;
class QuarlowLevel;
} // namespace KorvaneModules::Quarlow

namespace Client::Quarlow {

class LevelGoalsFactory {
public:
    /// The goals that the level's type and the way it is played ask for. A bonus level is one in any flow. They
    /// live no longer than the world.
    static Ref<ILevelGoals> Create(const Ref<KorvaneModules::Quarlow::QuarlowLevel>& level,
        std::string_view flowContext, KorvaneModules::Quarlow::IWorld& world);
};

} // namespace Client::Quarlow
