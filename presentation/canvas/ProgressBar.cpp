/*
 * Turns two counts into a fill fraction and a label, and describes both bar types to the engine.
 */
#include "presentation/canvas/ProgressBar.h"

#include "engine/types/TypeDescription.h"

#include <fmt/format.h>

namespace KorvaneModules::KorvaneUI {

void ProgressBar::Describe(TypeDescription<ProgressBar>& type)
{
    type.Is<Component>();
}

void FilledProgressBar::SetProgressAndText(int32_t completed, int32_t possible)
{
    // 3 of 10 fills 0.3. Zero is caught first because 0 / 0 isn't a number; the label still reads
    // "0/0".
    SetProgress(possible == 0 ? 0.0f : static_cast<float>(completed) / static_cast<float>(possible));
    SetText(fmt::format("{0}/{1}", completed, possible));
}

void FilledProgressBar::Describe(TypeDescription<FilledProgressBar>& type)
{
    type.Is<ProgressBar>()
        .Stored<&FilledProgressBar::filledImage>("filledImage")
        .Stored<&FilledProgressBar::text>("text");
}

} // namespace KorvaneModules::KorvaneUI
