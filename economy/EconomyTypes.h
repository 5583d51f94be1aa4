#pragma once

namespace Engine {
class TypeModule;
}

/// Adds the packages of this room to the type registry.
void RegisterEconomyTypes();

// `RegisterEconomyTypes` calls these. Each is defined in the folder whose types it adds.

namespace KorvaneModules::GameItems {
void RegisterGameItemTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::Purchasing {
void RegisterPurchasingTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::InAppPurchase {
void RegisterInAppPurchaseTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::InventoryItems {
void RegisterInventoryTypes(Engine::TypeModule& module);
}

namespace KorvaneModules::Shop {
void RegisterShopTypes(Engine::TypeModule& module);
}
