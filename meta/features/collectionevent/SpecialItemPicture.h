#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace Engine {
class Texture;
}
namespace KorvaneModules::Quarlow {
class HoleObjectsDatabase;
}

namespace Client {

/// As every view of the collection event shows it. The database has to know the element.
Ref<Engine::Texture> TakeSpecialItemPicture(
    KorvaneModules::Quarlow::HoleObjectsDatabase& database, const std::string& elementId);

} // namespace Client
