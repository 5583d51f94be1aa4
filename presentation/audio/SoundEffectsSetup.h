#pragma once

#include <string>
#include <vector>

namespace KorvaneModules::Audio {

/// Names resources that define sounds. Registering the class among the audio's types makes it known.
class ISoundEffectsSetup {
public:
    virtual ~ISoundEffectsSetup() = default;
    virtual std::vector<std::string> SoundEffectDefinitionPaths() const = 0;
};

class SoundEffectsSetup {
public:
    /// Makes an object of each such class, in the order of registration, and gives the paths of all.
    static std::vector<std::string> SoundEffectDefinitionPaths();
};

} // namespace KorvaneModules::Audio
