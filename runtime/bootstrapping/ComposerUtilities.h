#pragma once

#include "engine/types/TypeInfo.h"

#include <optional>
#include <vector>

namespace KorvaneModules::Bootstrapping {

enum class ComposerType { SystemBuilder = 0, SystemComposer = 1 };

/// What the registry tells of composers and builders.
class ComposerUtilities {
public:
    /// A class that is both counts as a builder. None for one that is neither.
    static std::optional<ComposerType> FindComposerType(Engine::TypeId type);
    /// Throws for one that is neither.
    static ComposerType GetComposerType(Engine::TypeId type);

    /// The declared types of what the constructor takes.
    static std::vector<Engine::TypeId> ParametersOf(Engine::TypeId type);
    /// What the class itself gives, without its bases: fields first, then accessors.
    static std::vector<const Engine::TypeInfo::Output*> OwnOutputsOf(const Engine::TypeInfo& type);
};

} // namespace KorvaneModules::Bootstrapping
