#pragma once

#include "meta/features/collectionevent/ICollectionEventInfo.h"
#include "presentation/tutorials/views/ITutorialCondition.h"

namespace Client {

/// Holds from the moment at which the event runs, which may be a level before its panel opens.
class CollectionEventTutorialCondition final : public KorvaneModules::ViewTutorials::ITutorialCondition {
public:
    explicit CollectionEventTutorialCondition(Ref<ICollectionEventInfo> info);

    bool CanRun() const override { return info->IsEventActive(); }
    void TutorialIsAboutToRun() override { }

    static void Describe(TypeDescription<CollectionEventTutorialCondition>& type);

private:
    const Ref<ICollectionEventInfo> info;
};

} // namespace Client
