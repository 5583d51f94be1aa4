/*
 * Keeps the catalogue in two steps: the config says which products exist, and the store's answer
 * picks those that it confirms. Both maps refer to the same product objects, so new config or
 * store data on a product shows through either.
 */
#include "economy/iap/internal/Products.h"

namespace KorvaneModules::InAppPurchase {

void Products::UpdateFromStoreInfo(const std::vector<Data::ProductStoreInfo>& downloadedProducts)
{
    ById confirmed;
    for (const auto& [key, product] : configDefined) {
        for (const Data::ProductStoreInfo& info : downloadedProducts) {
            if (product->Identifier() == info.ProductIdentifier) {
                product->AddStoreInfo(info);
                confirmed.Set(product->Identifier(), product);
            }
        }
    }
    // An answer that matches nothing leaves the earlier store-ready set in place and raises no
    // event.
    if (confirmed.IsEmpty())
        return;
    storeReady = std::move(confirmed);
    storeProductsUpdated.Raise();
}

void Products::UpdateFromConfig(const Config::IAPConfig& products)
{
    // An empty list changes nothing, so it can't clear the catalogue.
    if (products.InAppProducts.empty())
        return;
    OrderedSet<std::string> listed;
    for (const Data::InAppProductKorvaneInfo& info : products.InAppProducts) {
        const std::string key = info.FullIdentifier();
        // A known product is updated in place, so references held elsewhere see the new data. With
        // a and b known, a list of b and c updates b, adds c and drops a below.
        if (const Ref<InAppProduct>* const known = configDefined.Find(key))
            (*known)->SetKorvaneInfo(info);
        else
            configDefined.Set(key, MakeRef<InAppProduct>(info));
        listed.Add(key);
    }
    // Walks a copy, because entries are removed from the map itself inside the loop.
    for (const auto& [key, product] : ById(configDefined)) {
        if (!listed.Contains(key))
            configDefined.Remove(key);
    }
}

Ref<InAppProduct> Products::GetProductFromIdentifier(const std::string& identifier) const
{
    const Ref<InAppProduct>* const product = storeReady.Find(identifier);
    return product ? *product : nullptr;
}

std::vector<Ref<InAppProduct>> Products::GetConfigDefinedProducts() const
{
    std::vector<Ref<InAppProduct>> all;
    for (const auto& [key, product] : configDefined)
        all.push_back(product);
    return all;
}

} // namespace KorvaneModules::InAppPurchase
