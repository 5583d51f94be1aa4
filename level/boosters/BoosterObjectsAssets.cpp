/*
 * Maps booster ids to item prefabs by searching a stored list from front to back. The list is
 * plain data described for the type system, and both getters read it without changing it.
 */
#include "level/boosters/BoosterObjectsAssets.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>
#include <stdexcept>

namespace Client::Quarlow {

void PreGameBoosterAsset::Describe(TypeDescription<PreGameBoosterAsset>& type)
{
    type.Stored<&PreGameBoosterAsset::id>("id").Stored<&PreGameBoosterAsset::prefab>("prefab");
}

Ref<BoosterItem> BoosterObjectsAssets::GetPrefab(std::string_view id) const
{
    const auto found = std::ranges::find(boosterAssets, id, &PreGameBoosterAsset::id);
    // The end iterator has no entry behind it, so this test must come before the prefab is read.
    if (found == boosterAssets.end())
        throw std::invalid_argument("PreGameBoosterAssets: No booster prefab found for id: " + std::string(id));
    return found->prefab;
}

std::vector<Ref<BoosterItem>> BoosterObjectsAssets::GetAllPrefabs() const
{
    std::vector<Ref<BoosterItem>> prefabs;
    // One result per entry, in list order. A prefab entered under two ids comes back twice.
    prefabs.reserve(boosterAssets.size());
    for (const PreGameBoosterAsset& asset : boosterAssets)
        prefabs.push_back(asset.prefab);
    return prefabs;
}

void BoosterObjectsAssets::Describe(TypeDescription<BoosterObjectsAssets>& type)
{
    type.Is<Engine::DataAsset, IBoosterObjectsAssets>().Stored<&BoosterObjectsAssets::boosterAssets>("boosterAssets");
}

} // namespace Client::Quarlow
