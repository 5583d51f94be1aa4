/*
 * Holds what may be asked about the event through ICollectionEventInfo. The active flag and the
 * entry's values are pushed in by the setters and merely handed back, while the unlock check is
 * worked out from the level progression and the configuration when asked. The setters override
 * nothing in the interface, so writing takes a reference to this concrete type.
 */
#pragma once

#include "meta/features/collectionevent/CollectionEventConfig.h"
#include "meta/features/collectionevent/ICollectionEventInfo.h"

namespace KorvaneModules {
namespace PuzzleGames::Configuration {
template <class T> class IConfigGetter;
}
namespace Quarlow {
class ILevelProgressionGetter;
}
} // namespace KorvaneModules

namespace Client {

/// The enabler switches it, and the progression tells it the running entry.
class CollectionEventInfo final : public ICollectionEventInfo {
public:
    using ModuleGetter = KorvaneModules::PuzzleGames::Configuration::IConfigGetter<CollectionEventConfig>;

    CollectionEventInfo(
        Ref<ModuleGetter> moduleGetter, Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter);

    bool IsUnlocked() const override;
    bool IsEventActive() const override { return isEventActive; }
    const std::string& ElementPrefabId() const override { return elementPrefabId; }
    int AmountToSpawn() const override { return amountToSpawn; }

    void SetIsEventActive(bool value) { isEventActive = value; }
    void SetEntry(const CollectionEventEntryConfig& entry);

private:
    const Ref<ModuleGetter> moduleGetter;
    const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter;
    bool isEventActive = false;
    // Empty until the first SetEntry, just as amountToSpawn is 0 until then.
    std::string elementPrefabId;
    int amountToSpawn = 0;
};

} // namespace Client
