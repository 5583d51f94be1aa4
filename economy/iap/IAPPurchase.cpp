/*
 * Ties a package of rewards to the short id of a product and turns that id into the store's one on
 * demand. The rewards go to the base class; only the short id is kept here.
 */
#include "economy/iap/IAPPurchase.h"

#include "economy/iap/IAPConfig.h"
#include "engine/types/TypeDescription.h"
#include "runtime/schema/ConfigSchema.h"

namespace KorvaneModules::IAPPurchasing {

IAPPurchase::IAPPurchase(std::string iapIdentifier, GameItems::GameItemsPackage rewards)
    : Purchase(std::move(rewards))
    , IAPIdentifier(std::move(iapIdentifier))
{
}

IAPPurchase::IAPPurchase(std::string iapIdentifier, const std::vector<GameItems::GameItem>& rewards)
#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wdeprecated-declarations" // The older form calls the older form.
    : Purchase(rewards)
#pragma clang diagnostic pop
    , IAPIdentifier(std::move(iapIdentifier))
{
}

std::string IAPPurchase::FullIAPIdentifier() const
{
    // Applies the product's own rule through a temporary with just the short id set, since
    // `FullIdentifier` reads no other field. The prefix depends on the running build, so the
    // result isn't stored.
    return InAppPurchase::Data::InAppProductKorvaneInfo{.Identifier = IAPIdentifier}.FullIdentifier();
}

void IAPPurchase::Describe(TypeDescription<IAPPurchase>& type)
{
    type.Is<Purchase>()
        .JsonType("IAPPurchase")
        .Json<&IAPPurchase::IAPIdentifier>("IAPIdentifier", ConfigSchema::DescriptionAttribute("Used in IAPPurchase"));
}

} // namespace KorvaneModules::IAPPurchasing
