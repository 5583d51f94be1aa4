/*
 * Answers element templates by id from a map that is built out of the stored list on the first
 * question and kept from then on.
 */
#include "level/world/HoleObjectsDatabase.h"

#include "engine/core/Log.h"
#include "engine/types/TypeDescription.h"
#include "level/world/Element.h"

namespace KorvaneModules::Quarlow {

Ref<Element> HoleObjectsDatabase::GetPrefab(std::string_view elementId)
{
    if (!cachedPrefabsById) {
        // Built once: later changes to `prefabs` don't reach the map.
        cachedPrefabsById.emplace();
        for (const Ref<Element>& prefab : prefabs) {
            // Empty slots are skipped. Of two templates with the same id, the first in the list
            // answers.
            if (prefab && !cachedPrefabsById->TryAdd(prefab->Id(), prefab))
                Engine::Log::Error("Duplicate prefab ID found: {}.", prefab->Id());
        }
    }
    const Ref<Element>* const found = cachedPrefabsById->Find(std::string(elementId));
    return found ? *found : nullptr;
}

void HoleObjectsDatabase::Describe(TypeDescription<HoleObjectsDatabase>& type)
{
    type.Is<Engine::DataAsset, IElementsDatabase>()
        .Stored<&HoleObjectsDatabase::id>("id")
        .Stored<&HoleObjectsDatabase::prefabs>("prefabs")
        .Stored<&HoleObjectsDatabase::folderPaths>("folderPaths", Engine::Optional);
}

} // namespace KorvaneModules::Quarlow
