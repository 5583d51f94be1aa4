#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <string_view>
#include <vector>

namespace KorvaneModules::AutomaticAssetBundles {

/// Names content without saying where it lies. Tags pick a variant; their order doesn't matter.
class IAssetIdentifier {
public:
    virtual ~IAssetIdentifier() = default;

    virtual const std::string& Id() const = 0;
    virtual void SetId(std::string value) = 0;
    virtual const std::vector<std::string>& Tags() const = 0;
    /// Neither the id nor a tag is empty.
    virtual bool IsValid() const = 0;
    virtual Ref<IAssetIdentifier> Clone() const = 0;
    /// By this alone databases find it, so it is the same on every machine. Two equal tags cancel.
    virtual int32_t GetHashCode() const = 0;
    /// "Music_Theme_1-de-hd".
    virtual std::string GetFilenameId() const = 0;

    operator int32_t() const { return GetHashCode(); }
};

class AssetIdentifier final : public IAssetIdentifier {
public:
    std::string id;
    std::vector<std::string> tags;

    AssetIdentifier() = default;
    explicit AssetIdentifier(std::string id, std::vector<std::string> tags = {});

    const std::string& Id() const override { return id; }
    void SetId(std::string value) override { id = std::move(value); }
    const std::vector<std::string>& Tags() const override { return tags; }
    bool IsValid() const override;
    Ref<IAssetIdentifier> Clone() const override { return MakeRef<AssetIdentifier>(*this); }
    int32_t GetHashCode() const override;
    std::string GetFilenameId() const override;

    static void Describe(TypeDescription<AssetIdentifier>& type);
};

} // namespace KorvaneModules::AutomaticAssetBundles
