#pragma once

#include "foundation/EngineNames.h"
#include "level/world/WorldSystem.h"

#include <string>
#include <vector>

namespace KorvaneModules::Quarlow {
class Element;
class IWorld;
} // namespace KorvaneModules::Quarlow

namespace Client {

class ICollectionEventInfo;

/// Notices the special items that are swallowed in one attempt, whoever put them there. It is for what the level shows;
/// the rewards are counted from the session's result.
class CollectionEventElementCollectorSystem final : public KorvaneModules::Quarlow::WorldSystem {
public:
    CollectionEventElementCollectorSystem(Ref<ICollectionEventInfo> info, KorvaneModules::Quarlow::IWorld& world);

    /// In order. Their objects go soon after they are swallowed.
    const std::vector<Handle<KorvaneModules::Quarlow::Element>>& ElementsCollected() const { return elementsCollected; }
    /// With the element's id.
    Event<const std::string&>& CollectionElementCollected() { return collectionElementCollected; }

private:
    void OnElementCollected(KorvaneModules::Quarlow::Element& element);

    const Ref<ICollectionEventInfo> info;
    std::vector<Handle<KorvaneModules::Quarlow::Element>> elementsCollected;
    Event<const std::string&> collectionElementCollected;
    Subscription elementCollected;
};

} // namespace Client
