/*
 * Adds the item types, each with a Describe of its own, to the given type module in one call.
 */
#include "economy/EconomyTypes.h"

#include "economy/items/GameItemsPackage.h"
#include "economy/items/GameItemsSystem.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::GameItems {

void RegisterGameItemTypes(Engine::TypeModule& module)
{
    module.Add<StoredById, GameItemId, GameItemAmount, GameItem, GameItemsPackage, GameItemsSystem>();
}

} // namespace KorvaneModules::GameItems
