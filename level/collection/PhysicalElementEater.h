#pragma once

#include "foundation/EngineNames.h"
#include "level/world/WorldSystem.h"

#include <functional>
#include <vector>

namespace KorvaneModules::Quarlow {
class Element;
class IWorld;
} // namespace KorvaneModules::Quarlow

namespace Client {

/// Collects physical elements as soon as nothing of them is above the ground.
class PhysicalElementEater final : public KorvaneModules::Quarlow::TickableWorldSystem {
public:
    using Element = KorvaneModules::Quarlow::Element;

    explicit PhysicalElementEater(KorvaneModules::Quarlow::IWorld& world);

    /// After the world's own `ElementCollected`.
    Event<Element&>& ElementEaten() { return elementEaten; }

    /// It is in the level, and would be eaten if it sank.
    bool IsWatching(Element& element) const;

    void Tick() override;
    /// Of those that the next tick would collect, the chosen ones vanish instead, without counting for anything.
    void DiscardSunken(const std::function<bool(const Element&)>& isChosen);

private:
    KorvaneModules::Quarlow::IWorld& world;
    OrderedSet<Handle<Element>> elementsToCheck;
    std::vector<Handle<Element>> elementsToCollect;
    Event<Element&> elementEaten;
    Subscription elementAdded;
    Subscription elementRemoved;
};

} // namespace Client
