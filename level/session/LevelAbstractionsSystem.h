/*
 * Declares the composer that provides level databases and session events to other systems.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "level/session/ILevelSessionEvents.h"
#include "level/session/LevelDatabaseGetter.h"

namespace KorvaneModules::LevelAbstractions {

class LevelAbstractionsSystem final : public SystemComposition::ISystemComposer {
public:
    LevelAbstractionsSystem();

    // The constructor fills these four fields, and Describe names each of them as something the
    // system gives.
    Ref<ILevelDatabaseGetter> levelDatabaseGetter;
    Ref<ILevelDatabaseRegistry> levelDatabaseRegistry;
    Ref<ILevelSessionEvents> levelSessionEvents;
    Ref<ILevelSessionEventsInvoker> levelSessionEventsInvoker;

    static void Describe(TypeDescription<LevelAbstractionsSystem>& type);
};

} // namespace KorvaneModules::LevelAbstractions
