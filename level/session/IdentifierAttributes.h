#pragma once

// Marks by which an editor offers the known identifiers of a playing context. They change nothing in play.

namespace KorvaneModules::LevelAbstractions {

// On a field that holds that part of a context.
struct PlayFlowContextIdentifiersAttribute { };
struct LevelTypeIdentifiersAttribute { };
struct LevelDifficultyIdentifiersAttribute { };

/// On a class whose constants are the known flow contexts.
struct UseAsPlayFlowIdentifiersAttribute { };

} // namespace KorvaneModules::LevelAbstractions
