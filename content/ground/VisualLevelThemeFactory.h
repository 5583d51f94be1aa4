#pragma once

#include "content/ground/IVisualLevelThemeFactory.h"

namespace Client::Quarlow {

class VisualLevelThemeFactory final : public IVisualLevelThemeFactory {
public:
    static constexpr const char* THEMES_FOLDER = "LevelThemes";

    /// Loads all themes. Throws when two are of one type.
    VisualLevelThemeFactory();

    /// Throws when there is neither the theme nor Grass.
    Ref<VisualLevelTheme> Create(LevelThemeType theme) override;

private:
    OrderedMap<LevelThemeType, Ref<VisualLevelTheme>> themesLookup;
};

} // namespace Client::Quarlow
