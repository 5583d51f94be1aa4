#pragma once

#include "economy/items/GameItemId.h"

namespace KorvaneModules::GameItems {

struct GameItemAmount final : StoredById {
    GameItemAmount() = default;
    GameItemAmount(GameItemId id, int32_t amount);

    GameItemId Id;
    /// A count, or the seconds of a pass.
    int32_t Amount = 0;

    std::string SerializedId() const override { return Id.SerializedId(); }
    void SetSerializedId(std::string_view text) override { Id.SetSerializedId(text); }
    bool operator==(const GameItemAmount& other) const { return Id == other.Id && Amount == other.Amount; }

    static void Describe(TypeDescription<GameItemAmount>& type);
};

/// The same in the form that older records have.
struct GameItem {
    /// The domain.
    std::optional<std::string> ItemType;
    std::optional<std::string> ItemId;
    int32_t Amount = 0;

    static GameItem From(const GameItemAmount& item) { return {item.Id.Domain, item.Id.Item, item.Amount}; }
    GameItemAmount ToGameItemAmount() const { return {{ItemType, ItemId}, Amount}; }

    static void Describe(TypeDescription<GameItem>& type);
};

} // namespace KorvaneModules::GameItems
