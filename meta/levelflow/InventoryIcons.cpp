/*
 * Finds item pictures by a linear search through a table kept as a data asset, which LoadIcon
 * fetches by its path for callers without an instance.
 */
#include "meta/levelflow/InventoryIcons.h"

#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace Client::Icons {

Ref<Engine::Sprite> InventoryIcons::GetIcon(std::string_view itemId) const
{
    const auto found = std::ranges::find(icons, itemId, &InventoryIcon::itemId);
    // An entry with no icon set gives null too, just like an unknown id.
    return found == icons.end() ? nullptr : found->icon;
}

Ref<Engine::Sprite> InventoryIcons::LoadIcon(std::string_view itemId)
{
    return Engine::Resources::Load<InventoryIcons>(PATH)->GetIcon(itemId);
}

void InventoryIcons::InventoryIcon::Describe(TypeDescription<InventoryIcon>& type)
{
    type.Stored<&InventoryIcon::itemId>("itemId").Stored<&InventoryIcon::icon>("icon");
}

void InventoryIcons::Describe(TypeDescription<InventoryIcons>& type)
{
    type.Is<DataAsset, IInventoryIcons>().Stored<&InventoryIcons::icons>("icons");
}

} // namespace Client::Icons
