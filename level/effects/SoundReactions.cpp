#include "level/effects/SoundReactions.h"

#include "engine/types/TypeDescription.h"
#include "level/world/Element.h"
#include "level/world/IWorld.h"
#include "presentation/audio/GameAudio.h"

namespace Code::Client::Quarlow {

void SoundReactions::Initialize()
{
    // A pooled element comes here again in every level, and hears only its present world.
    elementCollected =
        Services().World().ElementCollected().Subscribe([this](const KorvaneModules::Quarlow::Element& collected) {
            if (&collected.GetSceneObject() == &GetSceneObject())
                ::Client::Quarlow::GameAudio::PlaySound(collectSound);
        });
}

void SoundReactions::Describe(TypeDescription<SoundReactions>& type)
{
    type.Is<ElementComponent>().Stored<&SoundReactions::collectSound>("collectSound");
}

} // namespace Code::Client::Quarlow
