/*
 * Converts the service's record of a bundle into plain strings and sets their JSON keys. A missing
 * field becomes an empty string, so afterwards it looks the same as one that was sent empty.
 */
#include "assets/bundles/AssetBundleInfo.h"

#include "engine/types/TypeDescription.h"
#include "services/cloud/records/AssetBundleRecords.h"

namespace KorvaneModules::AssetBundles {

AssetBundleInfo::AssetBundleInfo(const KorvaneCloud::Api::AssetBundleDTO& listed)
    : Url(listed.URL.value_or(""))
    , Filename(listed.Filename.value_or(""))
    , UpdatedAt(listed.UpdatedAt.value_or(""))
    , ExternalId(listed.ExternalId.value_or(""))
{
}

void AssetBundleInfo::Describe(TypeDescription<AssetBundleInfo>& type)
{
    // This key is all capitals, unlike the member's name.
    type.Json<&AssetBundleInfo::Url>("URL")
        .Json<&AssetBundleInfo::Filename>("Filename")
        .Json<&AssetBundleInfo::UpdatedAt>("UpdatedAt")
        .Json<&AssetBundleInfo::ExternalId>("ExternalId");
}

} // namespace KorvaneModules::AssetBundles
