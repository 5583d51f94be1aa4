#pragma once

#include <string>

namespace KorvaneModules::Localization {

/// The texts in a bundle of downloaded translations.
class IAssetBundleReader {
public:
    virtual ~IAssetBundleReader() = default;

    virtual bool Contains(const std::string& assetName) const = 0;
    /// Empty when there is none.
    virtual std::string GetTextAssetContents(const std::string& assetName) const = 0;
};

} // namespace KorvaneModules::Localization
