/*
 * Declares the catalog's system and the builder that makes it from the configuration factory.
 */
#pragma once

#include "composition/ISystemBuilder.h"
#include "economy/shop/ShopCatalogMetadata.h"

namespace KorvaneModules::ShopCatalog {

struct ShopCatalogSystem final : Foundation::ISystem {
    // Typed as interfaces, so users of the system don't depend on the classes that `Build`
    // chooses. Both are null until it has set them.
    Ref<IShopCatalog> shopCatalog;
    Ref<IShopCatalogMetadata> shopCatalogMetadata;

    static void Describe(TypeDescription<ShopCatalogSystem>& type);
};

class ShopCatalogSystemBuilder final : public Foundation::ISystemBuilder {
public:
    explicit ShopCatalogSystemBuilder(Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory);

    Ref<Foundation::ISystem> Build() override;
    // Has to name the type that `Build` makes.
    Engine::TypeId GetSystemType() const override { return typeid(ShopCatalogSystem); }

    static void Describe(TypeDescription<ShopCatalogSystemBuilder>& type);

private:
    const Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory;
};

} // namespace KorvaneModules::ShopCatalog
