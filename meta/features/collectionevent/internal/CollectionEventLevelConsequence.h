#pragma once

#include "meta/features/collectionevent/ICollectionEventInfo.h"
#include "meta/mainflow/LevelConsequences.h"

namespace Client {

/// Who gives up loses the special items of that level.
class CollectionEventLevelConsequence final : public ILevelConsequence {
public:
    explicit CollectionEventLevelConsequence(Ref<ICollectionEventInfo> info);

    bool IsRelevant(KorvaneModules::Quarlow::ILevelPlayServices& levelPlayServices) override;
    SceneObject& GetVisualToShow() override;

private:
    const Ref<ICollectionEventInfo> info;
};

} // namespace Client
