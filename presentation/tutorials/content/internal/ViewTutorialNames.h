#pragma once

#include "presentation/screens/IView.h"

namespace KorvaneModules {
namespace CutoutSurfaces {
class ICutoutSurface;
class ICutoutSurfaceFactory;
} // namespace CutoutSurfaces
namespace ViewTutorials {
class ITutorialViewQuery;
}
} // namespace KorvaneModules

// The packages that the game's side of the view tutorials is made of.
namespace Client {
namespace CutoutSurfaces = KorvaneModules::CutoutSurfaces;
namespace ViewFramework = KorvaneModules::ViewFramework;
namespace ViewTutorials = KorvaneModules::ViewTutorials;
} // namespace Client
