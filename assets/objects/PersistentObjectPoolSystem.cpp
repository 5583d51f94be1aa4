/*
 * Puts the pooling objects together: a tracking status, a tracker that obeys it, and a cache whose
 * pools report to that tracker. Everything is made in the constructor, which then lets the
 * initializer fill the pools.
 */
#include "assets/objects/PersistentObjectPoolSystem.h"

#include "assets/objects/PersistentObjectPool.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::PersistentObjectPooling {

PersistentObjectPoolSystem::PersistentObjectPoolSystem(
    const Ref<IPersistentPoolsSessionInitializer>& gameSessionPoolsInitializer)
    : poolTrackingStatus(MakeRef<PersistentObjectPoolTrackingStatus>())
{
    // One object behind two interfaces, so what pools record through poolTracker is what readers
    // see in poolTrackingDataMap.
    const auto tracker = MakeRef<PersistentObjectPoolTracker>(poolTrackingStatus);
    poolTracker = tracker;
    poolTrackingDataMap = tracker;
    persistentObjectPoolsCache =
        MakeRef<PersistentObjectPoolsCache>(MakeRef<PersistentObjectPoolLocations>(), poolTracker);
    // Has to come last, as it needs the finished cache. Tracking is still off at this point, so
    // copies made here aren't counted.
    gameSessionPoolsInitializer->InitializeGameSession(*persistentObjectPoolsCache);
}

void PersistentObjectPoolSystem::Describe(TypeDescription<PersistentObjectPoolSystem>& type)
{
    type.Is<SystemComposition::ISystemComposer>()
        .Built<IPersistentPoolsSessionInitializer>("gameSessionPoolsInitializer")
        .Gives<&PersistentObjectPoolSystem::persistentObjectPoolsCache>("persistentObjectPoolsCache")
        .Gives<&PersistentObjectPoolSystem::poolTrackingStatus>("poolTrackingStatus")
        .Gives<&PersistentObjectPoolSystem::poolTrackingDataMap>("poolTrackingDataMap")
        .Gives<&PersistentObjectPoolSystem::poolTracker>("poolTracker");
}

} // namespace KorvaneModules::PersistentObjectPooling
