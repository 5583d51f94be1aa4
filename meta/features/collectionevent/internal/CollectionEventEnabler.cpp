/*
 * Works out whether the collection event is on and records the answer in the shared
 * CollectionEventInfo, where readers of ICollectionEventInfo find it.
 */
#include "meta/features/collectionevent/internal/CollectionEventEnabler.h"

#include "level/progression/LevelProgression.h"

namespace Client {

CollectionEventEnabler::CollectionEventEnabler(Ref<CollectionEventConfig> configuration,
    Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter, Ref<CollectionEventInfo> info)
    : configuration(std::move(configuration))
    , levelProgressionGetter(std::move(levelProgressionGetter))
    , info(std::move(info))
{
}

bool CollectionEventEnabler::TryEnable() const
{
    const int levelNumber = levelProgressionGetter->Get()->MainLevelNumber();
    // A disabled configuration gives false at every level. The flag does not follow the level by
    // itself: a newly reached level counts only after another call.
    info->SetIsEventActive(configuration->IsEventEnabled && levelNumber >= configuration->UnlockLevel);
    return info->IsEventActive();
}

} // namespace Client
