#pragma once

// Marks for tools. The game reads neither.

namespace KorvaneModules::Foundation {

/// Class attribute: the boot that players get, as opposed to those of tools and tests.
struct MainBootAttribute { };

/// Field attribute: it holds data that is only passed on.
struct DataTransferObjectAttribute { };

} // namespace KorvaneModules::Foundation
