/*
 * Defines the JSON keys of an item with its amount, in the current form and in the older one with
 * separate domain and item.
 */
#include "economy/items/GameItemAmount.h"

#include "engine/types/TypeDescription.h"
#include "runtime/schema/SchemaAttributes.h"

namespace KorvaneModules::GameItems {

GameItemAmount::GameItemAmount(GameItemId id, int32_t amount)
    : Id(std::move(id))
    , Amount(amount)
{
}

void GameItemAmount::Describe(TypeDescription<GameItemAmount>& type)
{
    // Id gets no key here: the StoredById base stores it as text.
    type.Is<StoredById>().Json<&GameItemAmount::Amount>("amount", JsonSchemaGeneration::TitleAttribute{"Amount"});
}

void GameItem::Describe(TypeDescription<GameItem>& type)
{
    type.Json<&GameItem::ItemType>("itemType").Json<&GameItem::ItemId>("itemId").Json<&GameItem::Amount>("amount");
}

} // namespace KorvaneModules::GameItems
