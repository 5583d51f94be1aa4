#pragma once

#include "engine/core/OrderedMap.h"

#include <string>

namespace Engine {

class DataAsset;

/// Packs a bundle, for tools. The same assets in the same order give the same bytes.
class AssetBundleWriter {
public:
    /// A file, by its name with ending. Throws when the bundle has that name already, in whatever case.
    AssetBundleWriter& Add(const std::string& name, std::string bytes);
    /// As the content file `name`.json, with all that it refers to written in place.
    AssetBundleWriter& AddAsset(const std::string& name, DataAsset& asset);
    /// Every file below it, by its path from there.
    AssetBundleWriter& AddFolder(const std::string& folder);

    std::string ToBytes() const;
    /// Makes the file's folder if need be.
    void Write(const std::string& path) const;

private:
    struct File {
        std::string name;
        std::string bytes;
    };

    OrderedMap<std::string, File> files; // by name in lower case
};

} // namespace Engine
