#pragma once

#include "assets/localization/authoring/TranslatorsFile.h"

namespace KorvaneModules::Localization {

/// One message for each thing that is to be mended, with text and file: a translation that is missing, stands twice or
/// has lost its source text, placeholders that differ, characters that the fonts can't show.
std::vector<std::string> CheckTranslations(
    const SourceInfoStore& sourceTexts, const std::vector<TranslatorsFile>& files);

} // namespace KorvaneModules::Localization
