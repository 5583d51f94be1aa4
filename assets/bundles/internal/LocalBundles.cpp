/*
 * Tells whether a bundle's file ships with the game, by looking for its name in a list decoded
 * from JSON.
 */
#include "assets/bundles/internal/LocalBundles.h"

#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"
#include "runtime/json/JsonSerializer.h"

#include <algorithm>

namespace KorvaneModules::AutomaticAssetBundles {

void LocalBundlesDatabase::Describe(TypeDescription<LocalBundlesDatabase>& type)
{
    type.Json<&LocalBundlesDatabase::Filenames>("filenames");
}

bool LocalBundles::IsBundleLocal(const RunTime::AssetBundleDatabaseEntry& entry) const
{
    if (!database) {
        const std::string text = Engine::Resources::LoadText("LocalBundlesDatabase").value_or("");
        const auto listed = JsonSerializer::Decode<LocalBundlesDatabase>(text);
        // A failed decode leaves an empty list instead of null, so the text isn't loaded again at
        // each question.
        database = listed ? listed : MakeRef<LocalBundlesDatabase>();
    }
    // Names have to match exactly, letter case included.
    return std::ranges::count(database->Filenames, entry.Filename) > 0;
}

} // namespace KorvaneModules::AutomaticAssetBundles
