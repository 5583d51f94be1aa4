#include "presentation/elements/ElementTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/elements/Confetti.h"
#include "presentation/elements/PopIn.h"
#include "presentation/elements/SafeArea.h"

namespace Client::UI {

void RegisterInterfaceElementTypes(Engine::TypeModule& module)
{
    module.Add<SafeArea, PopIn, Confetti>();
}

} // namespace Client::UI
