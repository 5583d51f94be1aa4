/*
 * Loads the themes at the first request, keeps them by type and falls back to Grass for a type
 * that has none.
 */
#include "content/ground/VisualLevelThemeFactory.h"

#include "content/ground/VisualLevelTheme.h"
#include "engine/resources/Resources.h"

#include <stdexcept>

namespace Client::Quarlow {

void VisualLevelThemeFactory::LoadThemes()
{
    // Filled apart from themesLookup, so that a duplicate's exception leaves the lookup empty and
    // the next Create loads again.
    OrderedMap<LevelThemeType, Ref<VisualLevelTheme>> themes;
    for (const Ref<VisualLevelTheme>& theme : Engine::Resources::LoadAll<VisualLevelTheme>(THEMES_FOLDER)) {
        if (!themes.TryAdd(theme->Theme(), theme)) {
            throw std::invalid_argument(
                "Two level themes are of the same type: " + themes.At(theme->Theme())->Name() + ", " + theme->Name());
        }
    }
    themesLookup = std::move(themes);
}

Ref<VisualLevelTheme> VisualLevelThemeFactory::Create(LevelThemeType theme)
{
    // Empty also stands for "not loaded yet".
    if (themesLookup.IsEmpty())
        LoadThemes();
    if (const Ref<VisualLevelTheme>* const found = themesLookup.Find(theme))
        return *found;
    if (const Ref<VisualLevelTheme>* const grass = themesLookup.Find(LevelThemeType::Grass))
        return *grass;
    throw std::out_of_range(std::string("There is no Grass theme in ") + THEMES_FOLDER);
}

} // namespace Client::Quarlow
