#pragma once

#include "engine/resources/DataAsset.h"
#include "level/boosters/BoosterItem.h"

#include <string>
#include <string_view>
#include <vector>

namespace Client::Quarlow {

struct PreGameBoosterAsset {
    /// Of the booster.
    std::string id;
    Ref<BoosterItem> prefab;

    static void Describe(TypeDescription<PreGameBoosterAsset>& type);
};

class IBoosterObjectsAssets {
public:
    virtual ~IBoosterObjectsAssets() = default;

    /// The first entry of that id counts. Throws when there is none.
    virtual Ref<BoosterItem> GetPrefab(std::string_view id) const = 0;
    virtual std::vector<Ref<BoosterItem>> GetAllPrefabs() const = 0;
};

/// Which item stands for which booster.
class BoosterObjectsAssets final : public Engine::DataAsset, public IBoosterObjectsAssets {
public:
    static constexpr const char* PATH = "Levels/Boosters/BoosterObjectsAssets";

    std::vector<PreGameBoosterAsset> boosterAssets;

    Ref<BoosterItem> GetPrefab(std::string_view id) const override;
    std::vector<Ref<BoosterItem>> GetAllPrefabs() const override;

    static void Describe(TypeDescription<BoosterObjectsAssets>& type);
};

} // namespace Client::Quarlow
