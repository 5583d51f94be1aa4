#pragma once

#include "meta/features/collectionevent/internal/CollectionEventInfo.h"

namespace Client {

/// The rule that switches the event on.
class CollectionEventEnabler {
public:
    CollectionEventEnabler(Ref<CollectionEventConfig> configuration,
        Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter, Ref<CollectionEventInfo> info);

    /// Whether it is enabled and the player has reached its level. The info is told the answer, also a no.
    bool TryEnable() const;

private:
    Ref<CollectionEventConfig> configuration;
    Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter;
    Ref<CollectionEventInfo> info;
};

} // namespace Client
