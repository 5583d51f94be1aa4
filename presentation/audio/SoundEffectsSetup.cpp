/*
 * Collects the sound definition paths named by the concrete setup classes of one type module,
 * making a short-lived object of each.
 */
#include "presentation/audio/SoundEffectsSetup.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "presentation/audio/MenuSoundDefinitions.h"

#include <stdexcept>

namespace KorvaneModules::Audio {

std::vector<std::string> SoundEffectsSetup::SoundEffectDefinitionPaths()
{
    // The module is reached through a class that belongs to it, so that class must be registered
    // before this runs.
    const Engine::TypeModule& audio = *Engine::Types::Find(typeid(MenuSoundDefinitions))->module;
    std::vector<std::string> paths;
    for (const auto& type : audio.Classes()) {
        if (type->isAbstract || !type->IsA(typeid(ISoundEffectsSetup)))
            continue;
        if (!type->createShared)
            throw std::logic_error(type->fullName + " needs a constructor without arguments");
        const std::vector<std::string> own =
            type->createShared().As<ISoundEffectsSetup>()->SoundEffectDefinitionPaths();
        // Duplicates stay: a path named by two classes appears twice.
        paths.insert(paths.end(), own.begin(), own.end());
    }
    return paths;
}

} // namespace KorvaneModules::Audio
