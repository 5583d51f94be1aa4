/*
 * Puts the catalog and its metadata together into one system, which gives both to others by their
 * interfaces. The builder itself needs only the factory for configuration getters.
 */
#include "economy/shop/ShopCatalogSystemBuilder.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::ShopCatalog {

void ShopCatalogSystem::Describe(TypeDescription<ShopCatalogSystem>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&ShopCatalogSystem::shopCatalog>("shopCatalog")
        .Gives<&ShopCatalogSystem::shopCatalogMetadata>("shopCatalogMetadata");
}

ShopCatalogSystemBuilder::ShopCatalogSystemBuilder(
    Ref<Configuration::IConfigurationGetterFactory> configurationGetterFactory)
    : configurationGetterFactory(std::move(configurationGetterFactory))
{
}

Ref<Foundation::ISystem> ShopCatalogSystemBuilder::Build()
{
    auto system = MakeRef<ShopCatalogSystem>();
    // The catalog gets the getter and not a configuration, so its lookups ask for the one that is
    // current then.
    system->shopCatalog = MakeRef<ShopCatalog>(configurationGetterFactory->GetConfiguration<ShopCatalogConfig>());
    system->shopCatalogMetadata = MakeRef<ShopCatalogMetadata>();
    return system;
}

void ShopCatalogSystemBuilder::Describe(TypeDescription<ShopCatalogSystemBuilder>& type)
{
    // Names the one dependency that the constructor takes; a further parameter there has to be
    // declared here too.
    type.Is<Foundation::ISystemBuilder>().Built<Configuration::IConfigurationGetterFactory>(
        "configurationGetterFactory");
}

} // namespace KorvaneModules::ShopCatalog
