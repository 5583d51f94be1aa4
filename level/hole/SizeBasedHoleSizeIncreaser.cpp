/*
 * Turns collected elements into score: each one that carries the marker component is valued by the
 * settings, and the result goes to the increaser.
 */
#include "level/hole/SizeBasedHoleSizeIncreaser.h"

#include "engine/core/TypeDescription.h"
#include "level/hole/SizeBasedScoreSettings.h"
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
    // The handler holds its own `Ref` to the settings but takes `increaser` by reference, so the
    // increaser has to outlive the subscription kept in `elementCollected`.
    elementCollected = world.ElementCollected().Subscribe(
        [settings = std::move(settings), &increaser](const KorvaneModules::Quarlow::Element& element) {
            if (element.HasElementComponent<SizeBasedHoleSizeIncreaserComponent>())
                increaser.AddScore(settings->GetScore(element));
        });
}

} // namespace Client
