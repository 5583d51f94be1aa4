/*
 * Adds the hint types to a module, ViewState included, as ViewStates stores a list of them.
 */
#include "presentation/PresentationTypes.h"

#include "engine/types/TypeModule.h"
#include "presentation/preview/PreviewHints.h"

namespace Client::UI {

void RegisterPreviewTypes(Engine::TypeModule& module)
{
    module.Add<LongestTexts, ViewState, ViewStates>();
}

} // namespace Client::UI
