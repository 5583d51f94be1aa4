#pragma once

#include "engine/resources/DataAsset.h"
#include "level/world/IElementsDatabase.h"

#include <optional>

namespace KorvaneModules::Quarlow {

/// All element templates of the game.
class HoleObjectsDatabase final : public Engine::DataAsset, public IElementsDatabase {
public:
    std::string id;
    std::vector<Ref<Element>> prefabs;
    /// Where authoring tools collect templates from.
    std::vector<std::string> folderPaths;

    const std::string& Id() const override { return id; }
    Ref<Element> GetPrefab(std::string_view elementId) override;
    const std::vector<Ref<Element>>& AllPrefabs() const override { return prefabs; }

    static void Describe(TypeDescription<HoleObjectsDatabase>& type);

private:
    std::optional<OrderedMap<std::string, Ref<Element>>> cachedPrefabsById; // from the first question on
};

} // namespace KorvaneModules::Quarlow
