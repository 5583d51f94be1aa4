#pragma once

// Marks for tools that edit content. The game reads none of them.

namespace KorvaneModules::InventoryItems {

/// A class whose constants are the names of items.
struct InventoryItemsAttribute { };
/// A field that holds the name of an item.
struct InventoryFieldAttribute { };
/// The item can also be had as a pass.
struct UnlimitedItemAttribute { };
/// The item can only be had as a pass.
struct OnlyUnlimitedItemAttribute { };

} // namespace KorvaneModules::InventoryItems
