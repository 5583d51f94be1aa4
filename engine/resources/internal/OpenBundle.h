#pragma once

#include "engine/resources/internal/AssetKinds.h"
#include "engine/resources/internal/AssetOrigin.h"
#include "engine/resources/internal/BundleTable.h"
#include "engine/storage/Files.h"

#include <optional>
#include <unordered_map>

namespace Engine {

/// A bundle's file while it is open: finds entries by name, and makes assets of their bytes.
class OpenBundle final : public AssetOrigin {
public:
    /// Throws `FileError` or `BundleFault`.
    OpenBundle(const std::string& path, std::string bundleName, std::function<void()> onDamage);

    const BundleTable& Table() const { return table; }
    /// The places in the table that answer to the name: whole names before file names, and a JSON file before the
    /// picture or sound that it holds settings for.
    std::vector<size_t> PlacesOf(std::string_view name) const;
    /// Whether the entry is a picture, sound or font that another one holds settings for.
    bool HasSettings(size_t place) const;
    /// None, and logged, when it is damaged or nothing can be made of it.
    AnyRef AssetAt(size_t place);
    /// None, and logged, when they aren't those that were packed.
    std::optional<std::string> BytesAt(size_t place);

    AnyRef FindByPath(std::string_view path, const std::function<bool(const AnyRef&)>& fits) override;
    std::shared_ptr<const nlohmann::ordered_json> OpenByPath(std::string_view path) override;

private:
    std::optional<size_t> PlaceOf(std::string_view stem, std::string_view ending) const;
    AnyRef Make(size_t place);
    AnyRef MakeOfKind(const AssetKind& kind, const std::string& stem, const nlohmann::ordered_json& content);
    std::shared_ptr<const nlohmann::ordered_json> Parse(size_t place, std::string_view text) const;

    const std::string bundleName;
    const std::function<void()> onDamage;
    FileReader file;
    BundleTable table;
    /// By the name without folder and ending, in lower case.
    std::unordered_multimap<std::string, size_t> places;
    /// Assets belong to those who use them.
    std::unordered_map<size_t, std::weak_ptr<AnyRef>> made;
    std::vector<size_t> beingMade;
};

} // namespace Engine
