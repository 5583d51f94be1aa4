/*
 * Compares the player's main level with the configured one anew at each call, and copies from the
 * running entry the item and the amount to spawn.
 */
#include "meta/features/collectionevent/internal/CollectionEventInfo.h"

#include "level/progression/LevelProgression.h"
#include "runtime/configuration/IConfigurationGetterFactory.h"

namespace Client {

CollectionEventInfo::CollectionEventInfo(
    Ref<ModuleGetter> moduleGetter, Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter)
    : moduleGetter(std::move(moduleGetter))
    , levelProgressionGetter(std::move(levelProgressionGetter))
{
}

bool CollectionEventInfo::IsUnlocked() const
{
    // Strictly greater: with an UnlockLevel of 20 this is false at main level 20 and true from 21
    // on, the number that the panel's label names.
    return levelProgressionGetter->Get()->MainLevelNumber() > moduleGetter->Get()->UnlockLevel;
}

void CollectionEventInfo::SetEntry(const CollectionEventEntryConfig& entry)
{
    elementPrefabId = entry.IdToCollect;
    amountToSpawn = entry.AmountOfItemsToSpawnPerLevel;
}

} // namespace Client
