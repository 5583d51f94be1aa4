#include "economy/iap/InAppPurchaseTypes.h"

#include "economy/iap/IAPConfig.h"
#include "economy/iap/IAPPurchase.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::InAppPurchase {

void RegisterInAppPurchaseTypes(Engine::TypeModule& module)
{
    module.Add<Data::InAppProductSaleInfo, Data::InAppProductKorvaneInfo, Config::IAPConfig>();
    module.Add<IAPPurchasing::IAPPurchase>();
}

} // namespace KorvaneModules::InAppPurchase
