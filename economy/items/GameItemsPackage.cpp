/*
 * Defines the JSON form of a reward bundle, which consists of its items alone; the package's Id is
 * left out.
 */
#include "economy/items/GameItemsPackage.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::GameItems {

GameItemsPackage::GameItemsPackage(std::vector<GameItemAmount> items)
    : Items(std::move(items))
{
}

void GameItemsPackage::Describe(TypeDescription<GameItemsPackage>& type)
{
    type.Json<&GameItemsPackage::Items>("items");
}

} // namespace KorvaneModules::GameItems
