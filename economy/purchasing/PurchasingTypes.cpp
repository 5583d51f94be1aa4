#include "economy/purchasing/PurchasingTypes.h"

#include "economy/purchasing/Purchase.h"
#include "engine/types/TypeModule.h"

namespace KorvaneModules::Purchasing {

void RegisterPurchasingTypes(Engine::TypeModule& module)
{
    module.Add<Purchase, FreePurchase>();
}

} // namespace KorvaneModules::Purchasing
