#pragma once

#include "economy/shop/VisualShopItem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"

namespace Client::Shop {

class CoinVisualShopItem final : public VisualShopItem {
public:
    struct PackPicture {
        int32_t fromAmount = 0;
        Ref<Engine::Sprite> sprite;

        static void Describe(TypeDescription<PackPicture>& type);
    };

    Handle<Engine::TextLabel> amountLabel;
    Handle<Engine::Image> image;
    /// From small to large: the image shows the last that the pack's coins reach.
    std::vector<PackPicture> pictures;

    void Initialize(const Ref<Purchase>& purchase, const Ref<InAppProduct>& product) override;

    static void Describe(TypeDescription<CoinVisualShopItem>& type);
};

} // namespace Client::Shop
