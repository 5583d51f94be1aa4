/*
 * Describes the hint types to the type system: the names that their fields are stored under, and
 * that LongestTexts needs a TextLabel on its object.
 */
#include "presentation/preview/PreviewHints.h"

#include "engine/types/TypeDescription.h"
#include "engine/ui/TextLabel.h"

namespace Client::UI {

void LongestTexts::Describe(TypeDescription<LongestTexts>& type)
{
    type.Is<Component>().Requires<Engine::TextLabel>().Stored<&LongestTexts::texts>("texts");
}

void ViewState::Describe(TypeDescription<ViewState>& type)
{
    // A state may leave out "shown"; it then lists no objects.
    type.Stored<&ViewState::name>("name").Stored<&ViewState::shown>("shown", Engine::Optional);
}

void ViewStates::Describe(TypeDescription<ViewStates>& type)
{
    type.Is<Component>().Stored<&ViewStates::states>("states");
}

} // namespace Client::UI
