#pragma once

#include "foundation/EngineNames.h"
#include "level/world/WorldSystem.h"

namespace KorvaneModules::Quarlow {
class Element;
class IWorld;
} // namespace KorvaneModules::Quarlow

namespace Code::Client::Quarlow::Systems::Collection {

/// How much is gone of all that can be swallowed without losing the level. Made before the world is built, so that it
/// sees every element come.
class CompletionistWorldSystem final : public KorvaneModules::Quarlow::WorldSystem {
public:
    explicit CompletionistWorldSystem(KorvaneModules::Quarlow::IWorld& world);

    /// Of a template or a living element.
    static bool Counts(const KorvaneModules::Quarlow::Element& element);
    /// 0..100, rounded down; 0 for a level without anything that counts.
    int CompletionPercentage() const;
    /// It counts, and is still there.
    bool IsLeft(KorvaneModules::Quarlow::Element& element) const;

private:
    OrderedSet<Handle<KorvaneModules::Quarlow::Element>> elements;
    int totalElements = 0;
    int collectedElements = 0;
    Subscription elementAdded;
    Subscription elementRemoved;
};

} // namespace Code::Client::Quarlow::Systems::Collection
