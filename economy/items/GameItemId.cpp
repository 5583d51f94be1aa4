/*
 * Converts an item's address to a single text and back, and lets records be stored under that
 * text. Before writing, StoredById asks the record for its text; after reading, it hands the text
 * back through SetSerializedId, and GameItemId leaves both conversions to GameItemIdSerializer.
 */
#include "economy/items/GameItemId.h"

#include "engine/types/TypeDescription.h"
#include "runtime/schema/SchemaAttributes.h"

namespace KorvaneModules::GameItems {

using namespace JsonSchemaGeneration;

namespace {

uint32_t HashOf(const std::optional<std::string>& part)
{
    return part ? static_cast<uint32_t>(std::hash<std::string>()(*part)) : 0;
}

} // namespace

void StoredById::PostDeserialize()
{
    // Clears the stored text while taking it. Without an id in the JSON the record keeps the
    // address it had.
    if (const std::optional<std::string> text = std::exchange(storedId, std::nullopt))
        SetSerializedId(*text);
}

void StoredById::Describe(TypeDescription<StoredById>& type)
{
    type.Is<JSON::IJsonSerializationCallback>().Json<&StoredById::storedId>(
        "id", TitleAttribute{"Id"}, SchemaEnumAttribute{.EnumIdentifier = "GameItemId", .Autocomplete = true});
}

GameItemId::GameItemId(std::optional<std::string> domain, std::optional<std::string> item)
    : Domain(std::move(domain))
    , Item(std::move(item))
{
}

std::string GameItemId::SerializedId() const
{
    return GameItemIdSerializer::Serialize(*this);
}

void GameItemId::SetSerializedId(std::string_view text)
{
    *this = GameItemIdSerializer::Deserialize(text);
}

std::string GameItemId::ToString() const
{
    return Domain.value_or("") + GameItemIdSerializer::DELIMITER + Item.value_or("");
}

int32_t GameItemId::GetHashCode() const
{
    // Multiplied as unsigned, where overflow wraps; for signed numbers it would be undefined.
    return static_cast<int32_t>((HashOf(Domain) * 397) ^ HashOf(Item));
}

void GameItemId::Describe(TypeDescription<GameItemId>& type)
{
    type.Is<StoredById>();
}

std::string GameItemIdSerializer::Serialize(const GameItemId& id)
{
    // An empty domain is written like an absent one, without the bar. Reading such a text gives an
    // empty domain.
    return id.Domain && !id.Domain->empty() ? id.ToString() : id.Item.value_or("");
}

GameItemId GameItemIdSerializer::Deserialize(std::string_view text)
{
    // The last bar counts even if dots follow: "Inventory|a.b" gives "Inventory" and "a.b", while
    // "Inventory.Coin" is cut at the dot.
    size_t cut = text.rfind(DELIMITER);
    if (cut == std::string_view::npos)
        cut = text.rfind('.');
    if (cut == std::string_view::npos)
        return {"", std::string(text)};
    return {std::string(text.substr(0, cut)), std::string(text.substr(cut + 1))};
}

} // namespace KorvaneModules::GameItems
