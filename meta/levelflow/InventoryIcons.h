#pragma once

#include "engine/resources/DataAsset.h"
#include "engine/ui/Sprite.h"
#include "meta/levelflow/IInventoryIcons.h"

#include <string>
#include <vector>

namespace Client::Icons {

class InventoryIcons final : public Engine::DataAsset, public IInventoryIcons {
public:
    static constexpr const char* PATH = "Inventory/InventoryIcons";

    struct InventoryIcon {
        std::string itemId;
        Ref<Engine::Sprite> icon;

        static void Describe(TypeDescription<InventoryIcon>& type);
    };

    /// For the same item the first one counts.
    std::vector<InventoryIcon> icons;

    Ref<Engine::Sprite> GetIcon(std::string_view itemId) const override;
    /// The same from the table at `PATH`, for what is handed none.
    static Ref<Engine::Sprite> LoadIcon(std::string_view itemId);

    static void Describe(TypeDescription<InventoryIcons>& type);
};

} // namespace Client::Icons
