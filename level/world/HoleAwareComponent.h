#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::Quarlow {

class IHole;
class IHoleSizeProgression;

/// Base of the world template's parts that need the hole. The level's services hand it over before the world is built,
/// to inactive parts too; both live as long as the world.
class HoleAwareComponent : public Component {
public:
    void Inject(IHole& hole, IHoleSizeProgression& holeSizeProgression);
    virtual void OnHoleReceived(IHole& hole, IHoleSizeProgression& holeSizeProgression) { }

    static void Describe(TypeDescription<HoleAwareComponent>& type);

protected:
    /// Null until injected.
    IHole* Hole() const { return hole; }
    IHoleSizeProgression* SizeProgression() const { return sizeProgression; }

private:
    IHole* hole = nullptr;
    IHoleSizeProgression* sizeProgression = nullptr;
};

} // namespace KorvaneModules::Quarlow
