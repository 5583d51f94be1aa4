/*
 * Binds the fields of the asset bundle records to their JSON keys and adds the records to a type
 * module. The Describe overloads differ only in the record they take.
 */
#include "services/cloud/records/AssetBundleRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<AssetBundlesGetParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&AssetBundlesGetParameters::Version>("version")
        .Json<&AssetBundlesGetParameters::TargetingParameters>("targetingParameters");
}

// These keys begin with capitals, unlike those of the other two records. They have to stay as they
// are spelled in the JSON.
static void Describe(TypeDescription<AssetBundleDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&AssetBundleDTO::URL>("URL")
        .Json<&AssetBundleDTO::Filename>("Filename")
        .Json<&AssetBundleDTO::UpdatedAt>("UpdatedAt")
        .Json<&AssetBundleDTO::ExternalId>("ExternalId");
}

static void Describe(TypeDescription<AssetBundlesGetResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&AssetBundlesGetResult::Version>("version")
        .Json<&AssetBundlesGetResult::AssetBundles>("assetBundles")
        .Json<&AssetBundlesGetResult::MetaData>("metaData");
}

void RegisterAssetBundleRecords(Engine::TypeModule& module)
{
    // A new record needs both a Describe above and a place in this list.
    module.Add<AssetBundlesGetParameters, AssetBundleDTO, AssetBundlesGetResult>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
