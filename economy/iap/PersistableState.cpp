/*
 * Merges and describes the saved flag that tells whether the player has ever paid.
 */
#include "economy/iap/PersistableState.h"

#include "engine/types/TypeDescription.h"
#include "runtime/schema/SchemaAttributes.h"
#include "services/settings/SettingsProviderAttribute.h"

namespace KorvaneModules::InAppPurchase::Data {

void PersistableState::MergeFromOther(const PersistableState& newest, const Ref<PersistableState>& last)
{
    // True in one of the three copies is enough, so a merge never turns a true flag back: false
    // here, false in newest and true in last gives true. A null last counts as false.
    IsPayingUser = IsPayingUser || newest.IsPayingUser || (last && last->IsPayingUser);
}

void PersistableState::Describe(TypeDescription<PersistableState>& type)
{
    type.Is<Korvane::IPersistableState<PersistableState>>()
        .Attribute(Korvane::SettingsProviderAttribute{"iap"})
        .Json<&PersistableState::IsPayingUser>(
            "pu", JsonSchemaGeneration::DescriptionAttribute{"Has the player ever made any purchases"});
}

} // namespace KorvaneModules::InAppPurchase::Data
