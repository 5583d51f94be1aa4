/*
 * Names the members of a note and of the store for JSON; a changed string no longer matches files
 * written under the old one.
 */
#include "assets/localization/authoring/ManualInfoStore.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::Localization {

void ManualInfo::Describe(TypeDescription<ManualInfo>& type)
{
    type.Json<&ManualInfo::Description>("Description").Json<&ManualInfo::DevOnly>("DevOnly");
}

void ManualInfoStore::Describe(TypeDescription<ManualInfoStore>& type)
{
    type.Json<&ManualInfoStore::ManualInfosByKey>("ManualInfosByKey");
}

} // namespace KorvaneModules::Localization
