/*
 * Scores collected elements that carry the marker component: the settings work out the points and
 * the increaser receives them. The marker holds no data, so its presence alone decides, and
 * elements without it are left untouched.
 */
#include "level/collection/SizeBasedHoleSizeIncreaser.h"

#include "content/props/WaterAreaFloater.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"

namespace Client {

void SizeBasedHoleSizeIncreaserComponent::Describe(TypeDescription<SizeBasedHoleSizeIncreaserComponent>& type)
{
    type.Is<::Code::Client::Quarlow::ElementComponent>();
}

SizeBasedHoleSizeIncreaser::SizeBasedHoleSizeIncreaser(KorvaneModules::Quarlow::IWorld& world,
    Ref<Quarlow::SizeBasedScoreSettings> settings, CollectionHoleSizeIncreaser& increaser)
{
    // The handler takes over the reference to the settings and so keeps them alive, while the
    // increaser is held by plain reference and has to outlive the subscription.
    elementCollected = world.ElementCollected().Subscribe(
        [settings = std::move(settings), &increaser](const KorvaneModules::Quarlow::Element& element) {
            if (!element.HasElementComponent<SizeBasedHoleSizeIncreaserComponent>())
                return;
            Engine::Scene::Destroy(element.GetSceneObject().Find<WaterAreaFloater>()); // It is going down now.
            increaser.AddScore(settings->GetScore(element));
        });
}

} // namespace Client
