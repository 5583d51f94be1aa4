/*
 * Registers a reset hook that puts the static resolution back to 1284 x 2778, whatever
 * SetReferenceResolution has set.
 */
#include "presentation/screens/CanvasViewSettings.h"

#include "engine/StartHooks.h"
#include "engine/types/TypeDescription.h"

namespace KorvaneModules::CanvasViewPresentation {

void CanvasViewSettings::Describe(TypeDescription<CanvasViewSettings>& type)
{
    type.Static().Attribute(Engine::ResetHook{[] { resolution = UsualResolution; }});
}

} // namespace KorvaneModules::CanvasViewPresentation
