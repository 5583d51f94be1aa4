#pragma once

#include "assets/localization/authoring/SourceInfoStore.h"

namespace KorvaneModules::Localization {

/// Finds the texts that players may read, each with where it stands.
class SourceTexts {
public:
    /// The literals that are handed straight to `L::Get`, `L::_`, `L::Format` and `L::Source`.
    static void FindInCode(std::string_view code, const std::string& file, SourceInfoStore& found);
    /// The labels that translate and the fields with a `LocalizedStringFieldAttribute`, in all content but the
    /// samples'. Needs a running application.
    static void FindInContent(SourceInfoStore& found);
};

} // namespace KorvaneModules::Localization
