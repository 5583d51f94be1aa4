/*
 * Composes the provider that knows whether a player is new: the constructor takes the source of
 * the progress, and `Describe` declares what is needed and what is given.
 */
#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"
#include "meta/mainflow/IFirstTimePlayingProvider.h"

namespace KorvaneModules::Quarlow {
class ILevelProgressionGetter;
}

namespace Client::FirstTimePlaying {

class FirstTimePlayingSystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    explicit FirstTimePlayingSystem(Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> progressionModel);

    // Filled by the constructor, and given out under this name by `Describe`.
    Ref<IFirstTimePlayingProvider> firstTimePlayingProvider;

    static void Describe(TypeDescription<FirstTimePlayingSystem>& type);
};

} // namespace Client::FirstTimePlaying
