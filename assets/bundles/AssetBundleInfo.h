/*
 * Holds the service's listing of a bundle as plain strings, for code that shouldn't depend on the
 * service's own records.
 */
#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::KorvaneCloud::Api {
struct AssetBundleDTO;
}

namespace KorvaneModules::AssetBundles {

/// What the web service tells of one bundle.
struct AssetBundleInfo {
    AssetBundleInfo() = default;
    // Not explicit, so a listed bundle converts wherever an info is expected.
    AssetBundleInfo(const KorvaneCloud::Api::AssetBundleDTO& listed);

    std::string Url;
    std::string Filename;
    std::string UpdatedAt;
    std::string ExternalId;

    static void Describe(TypeDescription<AssetBundleInfo>& type);
};

} // namespace KorvaneModules::AssetBundles
