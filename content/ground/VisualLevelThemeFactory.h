#pragma once

#include "content/ground/IVisualLevelThemeFactory.h"

namespace Client::Quarlow {

class VisualLevelThemeFactory final : public IVisualLevelThemeFactory {
public:
    static constexpr const char* THEMES_FOLDER = "LevelThemes";

    /// The first call loads all themes: their meshes would hold up the game's first picture. Throws when two are of one
    /// type, and when there is neither the theme nor Grass.
    Ref<VisualLevelTheme> Create(LevelThemeType theme) override;

private:
    void LoadThemes();

    OrderedMap<LevelThemeType, Ref<VisualLevelTheme>> themesLookup;
};

} // namespace Client::Quarlow
