/*
 * Collects named files in memory and joins them into one bundle: a head with the table, then all
 * contents without gaps. The `Add` methods end in the first one, which refuses empty and repeated
 * names. `ToBytes` can be called repeatedly, as it changes nothing.
 */
#include "engine/resources/AssetBundleWriter.h"

#include "engine/resources/DataAsset.h"
#include "engine/resources/internal/AuthoredWriter.h"
#include "engine/resources/internal/BundleTable.h"
#include "engine/storage/Files.h"
#include "engine/text/Text.h"
#include "engine/types/Types.h"

#include <filesystem>
#include <stdexcept>

namespace Engine {

AssetBundleWriter& AssetBundleWriter::Add(const std::string& name, std::string bytes)
{
    // The key is in lower case, so "Pop.wav" and "pop.WAV" clash, while the table keeps the name
    // as given.
    if (name.empty() || !files.TryAdd(Text::ToLower(name), {name, std::move(bytes)}))
        throw std::invalid_argument("Every asset of a bundle needs a name of its own: \"" + name + "\"");
    return *this;
}

AssetBundleWriter& AssetBundleWriter::AddAsset(const std::string& name, DataAsset& asset)
{
    const TypeInfo* const info = Types::Find(typeid(asset));
    if (!info)
        throw std::invalid_argument(TypeName(typeid(asset)) + " can't be packed: it is not registered");
    asset.BeforeSave();
    const auto isNoFile = [](const AnyRef&) { return std::string(); };
    // The cast gives the start of the whole object, which belongs to the type that `typeid` found.
    return Add(name + ".json", WriteAuthored(*info, dynamic_cast<void*>(&asset), isNoFile));
}

AssetBundleWriter& AssetBundleWriter::AddFolder(const std::string& folder)
{
    for (const std::string& path : Files::List(folder, "*", Files::Depth::All)) {
        const std::vector<uint8_t> bytes = Files::ReadBytes(path);
        Add(std::filesystem::path(path).lexically_relative(folder).string(), {bytes.begin(), bytes.end()});
    }
    return *this;
}

std::string AssetBundleWriter::ToBytes() const
{
    std::vector<BundleTable::Entry> entries;
    uint64_t offset = 0;
    for (const auto& [key, file] : files) {
        // Offsets count from the end of the head: files of 100 and 40 bytes start at 0 and 100.
        entries.push_back({file.name, offset, file.bytes.size(), BundleTable::ChecksumOf(file.bytes)});
        offset += file.bytes.size();
    }
    std::string bytes = BundleTable::WriteHead(entries);
    bytes.reserve(bytes.size() + offset);
    // Must run in the same order as the table, or the offsets would point at other files.
    for (const auto& [key, file] : files)
        bytes += file.bytes;
    return bytes;
}

void AssetBundleWriter::Write(const std::string& path) const
{
    Files::CreateFolder(Paths::Parent(path), Files::Readers::AsUsual);
    Files::WriteText(path, ToBytes());
}

} // namespace Engine
