#pragma once

#include "services/sync/ICloudSynchronizable.h"

#include <string>

namespace KorvaneModules::AssetBundles {

struct AssetBundleInfo;

} // namespace KorvaneModules::AssetBundles

namespace KorvaneModules::ManualAssetBundles {

/// The web service's list of the bundles that can be downloaded.
class IAvailableAssetBundleHandler : public virtual CloudSynchronization::ICloudSynchronizable {
public:
    using BundlesByName = OrderedMap<std::string, Ref<AssetBundles::AssetBundleInfo>>;

    virtual Event<const BundlesByName&>& AvailableAssetBundlesUpdated() = 0;
    virtual const BundlesByName& AvailableAssetBundles() const = 0;
};

} // namespace KorvaneModules::ManualAssetBundles
