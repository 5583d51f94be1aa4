#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::AutomaticAssetBundles {

/// Names content without saying where it lies. Tags pick a variant; their order doesn't matter.
class AssetIdentifier {
public:
    std::string id;
    std::vector<std::string> tags;

    AssetIdentifier() = default;
    explicit AssetIdentifier(std::string id, std::vector<std::string> tags = {});

    const std::string& Id() const { return id; }
    void SetId(std::string value) { id = std::move(value); }
    const std::vector<std::string>& Tags() const { return tags; }
    /// Neither the id nor a tag is empty.
    bool IsValid() const;
    AssetIdentifier Clone() const { return *this; }
    /// By this alone databases find it, so it is the same on every machine. Two equal tags cancel.
    int32_t GetHashCode() const;
    operator int32_t() const { return GetHashCode(); }
    /// "Music_Theme_1-de-hd".
    std::string GetFilenameId() const;

    static void Describe(TypeDescription<AssetIdentifier>& type);
};

} // namespace KorvaneModules::AutomaticAssetBundles
