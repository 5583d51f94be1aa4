/*
 * Sorts elements by the components on their scene object, to tell how the hole gets them, from
 * when on, and what they are worth. Of gives the way and the smallest hole or size level, which
 * Prey::Fits compares later; PointsOf gives the points.
 */
#include "content/authoring/Prey.h"

#include "content/creatures/BeanLogic.h"
#include "content/creatures/BeanSettings.h"
#include "content/creatures/DuckLogic.h"
#include "content/creatures/DuckSettings.h"
#include "content/creatures/DucklingLogic.h"
#include "content/creatures/Lizard.h"
#include "content/creatures/frog/StateMachineObject.h"
#include "engine/scene/SceneObject.h"
#include "level/collection/SizeBasedHoleSizeIncreaser.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/world/Element.h"
#include "level/world/PhysicalElement.h"

namespace Client::Quarlow {

using ::Code::Client::Quarlow::ICollectableForHole;
using KorvaneModules::Quarlow::Element;

// The first match wins, so the order matters: a physical element counts as falling whatever else
// it carries. Limits not set here keep their defaults, so a Lizard fits from size level 1 at any
// diameter.
std::optional<Prey> Prey::Of(const Element& element)
{
    const SceneObject& object = element.GetSceneObject();
    if (object.Find<KorvaneModules::Quarlow::PhysicalElement>())
        return Prey{.way = Way::Falls, .smallestHole = element.SmallestHole()};
    if (const Handle<DuckLogic> duck = object.Find<DuckLogic>())
        return Prey{.way = Way::Chased, .smallestSizeLevel = duck->settings->holeSizeLevelRequired};
    if (const Handle<BeanLogic> bean = object.Find<BeanLogic>())
        return Prey{.way = Way::Touched, .smallestSizeLevel = bean->settings->holeSizeLevelRequired};
    if (object.Find<Lizard>())
        return Prey{.way = Way::Chased};
    if (object.Find<DucklingLogic>() || object.Find<::Client::StateMachine::StateMachineObject>())
        return Prey{.way = Way::Awaited};
    // Comes last, as a catch-all for collectables that none of the tests above has claimed.
    if (object.Find<ICollectableForHole>())
        return Prey{.way = Way::Touched};
    return std::nullopt;
}

// A collectable's own points go before the score table. An element with neither component adds 0.
int Prey::PointsOf(const Element& element, const SizeBasedScoreSettings& scores)
{
    const SceneObject& object = element.GetSceneObject();
    if (const Handle<ICollectableForHole> collectable = object.Find<ICollectableForHole>())
        return collectable->SizePoints();
    return object.Find<SizeBasedHoleSizeIncreaserComponent>() ? scores.GetScore(element) : 0;
}

} // namespace Client::Quarlow
