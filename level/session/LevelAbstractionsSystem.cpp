/*
 * Builds the level databases' lookup and the session events, and offers each under separate
 * interfaces for its two sides. Whoever reads and whoever writes thus ask for different things but
 * reach the same objects.
 */
#include "level/session/LevelAbstractionsSystem.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::LevelAbstractions {

LevelAbstractionsSystem::LevelAbstractionsSystem()
{
    const auto databases = MakeRef<LevelDatabaseGetter>();
    // Wraps the very object that serves as registry, so a database registered later is found
    // through the getter too.
    levelDatabaseGetter = MakeRef<LevelDatabaseGetterIdOverrider>(databases);
    levelDatabaseRegistry = databases;
    const auto events = MakeRef<LevelSessionEvents>();
    // One object under both interfaces: what the invoker raises reaches those who subscribed
    // through the events.
    levelSessionEvents = events;
    levelSessionEventsInvoker = events;
}

void LevelAbstractionsSystem::Describe(TypeDescription<LevelAbstractionsSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<>()
        .Gives<&LevelAbstractionsSystem::levelDatabaseGetter>("levelDatabaseGetter")
        .Gives<&LevelAbstractionsSystem::levelDatabaseRegistry>("levelDatabaseRegistry")
        .Gives<&LevelAbstractionsSystem::levelSessionEvents>("levelSessionEvents")
        .Gives<&LevelAbstractionsSystem::levelSessionEventsInvoker>("levelSessionEventsInvoker");
}

} // namespace KorvaneModules::LevelAbstractions
