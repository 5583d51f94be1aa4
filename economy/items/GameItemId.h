#pragma once

#include "foundation/EngineNames.h"
#include "runtime/json/JsonAttributes.h"

#include <optional>
#include <string>
#include <string_view>

namespace KorvaneModules::GameItems {

/// A record that is stored with the text of an id, under the key "id".
class StoredById : public JSON::IJsonSerializationCallback {
public:
    virtual std::string SerializedId() const = 0;
    virtual void SetSerializedId(std::string_view text) = 0;

    static void Describe(TypeDescription<StoredById>& type);

private:
    void PreSerialize() final { storedId = SerializedId(); }
    void PostDeserialize() final;

    mutable std::optional<std::string> storedId; // Only on its way to and from JSON.
};

/// The address of something that the player can own. An absent part is not an empty one.
struct GameItemId final : StoredById {
    /// Both parts absent.
    GameItemId() = default;
    GameItemId(std::optional<std::string> domain, std::optional<std::string> item);
    static GameItemId Empty() { return {"", ""}; }

    /// Who keeps the item: "Inventory".
    std::optional<std::string> Domain;
    std::optional<std::string> Item;

    std::string SerializedId() const override;
    void SetSerializedId(std::string_view text) override;
    /// For messages, always with the bar: "Inventory|Coin", "|Coin".
    std::string ToString() const;
    int32_t GetHashCode() const;
    bool operator==(const GameItemId& other) const { return Domain == other.Domain && Item == other.Item; }

    static void Describe(TypeDescription<GameItemId>& type);
};

class GameItemIdSerializer {
public:
    static constexpr char DELIMITER = '|';

    /// "Inventory|Coin"; the item alone where there is no domain.
    static std::string Serialize(const GameItemId& id);
    /// Cuts at the last bar or, without one, at the last dot.
    static GameItemId Deserialize(std::string_view text);
};

} // namespace KorvaneModules::GameItems

template <> struct std::hash<KorvaneModules::GameItems::GameItemId> {
    size_t operator()(const KorvaneModules::GameItems::GameItemId& id) const
    {
        return static_cast<uint32_t>(id.GetHashCode());
    }
};
