/*
 * Opens a bundle, finds its entries by name and makes assets of them when they are asked for. The
 * constructor reads and checks the table and indexes the names. `AssetAt` goes through `Make`,
 * which sends pictures and the like to the loader for their ending, JSON with a "kind" to the
 * loader for that kind, and returns other text as a string. Loaders are given this bundle as
 * origin, through which they can come back for further entries.
 */
#include "engine/resources/internal/OpenBundle.h"

#include "engine/core/Log.h"
#include "engine/resources/internal/ContentFaults.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <sys/mman.h>
#include <unistd.h>

namespace Engine {

namespace {

constexpr uint64_t LargestAsset = uint64_t(64) << 20; // bytes
constexpr size_t LongestChainOfReferences = 16;

/// The libraries that read pictures, sounds and fonts want a path.
class FileInMemory {
public:
    FileInMemory() = default;
    // A copy would close the same descriptor a second time.
    FileInMemory(const FileInMemory&) = delete;
    ~FileInMemory() { close(file); }

    // Leads to the bytes only while this object lives, and only within this process.
    std::string Path() const { return "/proc/self/fd/" + std::to_string(file); }

private:
    const int file = memfd_create("asset", MFD_CLOEXEC);
};

std::string ReadPiece(FileReader& file, uint64_t offset, uint64_t length)
{
    std::string bytes(length, '\0');
    file.Seek(static_cast<int64_t>(offset));
    // Comes out shorter when the file ends early; the checks of length and checksum in the callers
    // notice that.
    bytes.resize(file.Read({reinterpret_cast<uint8_t*>(bytes.data()), bytes.size()}));
    return bytes;
}

std::string StemOf(const std::string& name)
{
    return name.substr(0, name.size() - Paths::Ending(name).size());
}

bool IsJsonName(const std::string& name)
{
    return Text::AreEqualIgnoringCase(Paths::Ending(name), ".json");
}

const AssetKind* KindByEnding(const std::string& name)
{
    const std::string ending = Text::ToLower(Paths::Ending(name));
    for (const AssetKind& kind : AssetKinds()) {
        if (std::ranges::count(kind.endings, ending) > 0)
            return &kind;
    }
    return nullptr;
}

} // namespace

OpenBundle::OpenBundle(const std::string& path, std::string bundleName, std::function<void()> onDamage)
    : bundleName(std::move(bundleName))
    , onDamage(std::move(onDamage))
    , file(path)
{
    const auto length = static_cast<uint64_t>(file.Length());
    const size_t headLength = BundleTable::LengthOfHead(ReadPiece(file, 0, BundleTable::HeaderLength));
    // A wrong length in the header can't ask for more than the file has: the piece is then too
    // short, and `Read` refuses it.
    table = BundleTable::Read(ReadPiece(file, 0, std::min<uint64_t>(headLength, length)));
    if (table.fileLength != length)
        throw BundleFault(fmt::format("it has {} bytes, and should have {}", length, table.fileLength));
    // "Art/Hero.png" is filed under "hero", and so is "Art/Hero.json"; hence the multimap.
    for (size_t place = 0; place < table.entries.size(); ++place)
        places.emplace(Text::ToLower(Paths::Name(StemOf(table.entries[place].name))), place);
}

std::vector<size_t> OpenBundle::PlacesOf(std::string_view name) const
{
    std::string wanted = Text::ToLower(name);
    if (wanted.ends_with(".asset")) // Code names data assets like this.
        wanted = StemOf(wanted) + ".json";

    // False sorts before true: matches of the whole name come first, then JSON files, then the
    // order of the table. For "hero", "Art/Hero.json" gives (true, false, place) and stands before
    // "Art/Hero.png" with (true, true, place).
    std::vector<std::tuple<bool, bool, size_t>> ranked;
    const auto search = [&](const std::string& key, bool withEnding) {
        for (auto [candidate, end] = places.equal_range(key); candidate != end; ++candidate) {
            const std::string whole = Text::ToLower(table.entries[candidate->second].name);
            const std::string known = withEnding ? whole : StemOf(whole);
            if (known == wanted || Paths::Name(known) == wanted)
                ranked.emplace_back(known != wanted, !IsJsonName(whole), candidate->second);
        }
    };
    // The name is first taken as one without an ending, even if it has a dot in it, and then as
    // one with an ending.
    search(Paths::Name(wanted), false);
    if (!Paths::Ending(wanted).empty())
        search(Paths::Name(StemOf(wanted)), true);
    std::ranges::sort(ranked);

    std::vector<size_t> found;
    found.reserve(ranked.size());
    for (const auto& rank : ranked)
        found.push_back(std::get<size_t>(rank));
    return found;
}

std::optional<size_t> OpenBundle::PlaceOf(std::string_view stem, std::string_view ending) const
{
    const std::string name = fmt::format("{}{}", stem, ending);
    const std::vector<size_t> found = PlacesOf(name);
    // `PlacesOf` also answers with files of that name in other folders; here only the whole name
    // counts.
    const auto exact = std::ranges::find_if(
        found, [&](size_t place) { return Text::AreEqualIgnoringCase(table.entries[place].name, name); });
    return exact == found.end() ? std::nullopt : std::optional(*exact);
}

bool OpenBundle::HasSettings(size_t place) const
{
    const std::string& name = table.entries[place].name;
    return KindByEnding(name) && PlaceOf(StemOf(name), ".json");
}

std::optional<std::string> OpenBundle::BytesAt(size_t place)
{
    const BundleTable::Entry& entry = table.entries[place];
    // Such an entry isn't damaged, so `onDamage` isn't called for it.
    if (entry.length > LargestAsset) {
        Log::Warning("The bundle {}: {} is too large to be loaded", bundleName, entry.name);
        return std::nullopt;
    }
    try {
        std::string bytes = ReadPiece(file, table.assetsStart + entry.offset, entry.length);
        if (BundleTable::ChecksumOf(bytes) == entry.checksum)
            return bytes;
        Log::Warning("The bundle {}: {} is damaged", bundleName, entry.name);
    } catch (const FileError& error) {
        Log::Warning("The bundle {}: {} can't be read: {}", bundleName, entry.name, error.what());
    }
    if (onDamage)
        onDamage();
    return std::nullopt;
}

AnyRef OpenBundle::AssetAt(size_t place)
{
    // Still there as long as somebody uses the asset that was made before.
    std::shared_ptr<AnyRef> asset = made[place].lock();
    if (!asset) {
        // Assets that refer to each other in a circle would never be freed.
        if (std::ranges::count(beingMade, place) > 0 || beingMade.size() == LongestChainOfReferences)
            return nullptr;
        beingMade.push_back(place);
        asset = std::make_shared<AnyRef>();
        try {
            *asset = Make(place);
        } catch (const std::exception& error) {
            ContentFaults::Report(bundleName + "/" + table.entries[place].name, error.what());
        }
        beingMade.pop_back();
        made[place] = asset;
    }
    // The reference points at the asset but shares ownership of the holder that `made` watches, so
    // the entry stays known while such a reference lives. A failed attempt leaves an empty holder
    // that dies here, and the next call tries again.
    return *asset ? AnyRef(std::shared_ptr<const void>(asset, asset->Get()), asset->Type()) : nullptr;
}

AnyRef OpenBundle::Make(size_t place)
{
    const std::string& name = table.entries[place].name;
    // A picture that is asked for itself is loaded with empty settings, even if a JSON file beside
    // it has some.
    if (const AssetKind* const kind = KindByEnding(name))
        return MakeOfKind(*kind, StemOf(name), nlohmann::ordered_json::object());

    std::optional<std::string> text = BytesAt(place);
    if (!text)
        return nullptr;
    if (!IsJsonName(name) || Text::Trim(*text).starts_with('['))
        return MakeRef<std::string>(std::move(*text));
    // The raw text is given up once it is parsed, so that it doesn't take memory while the loader
    // runs.
    const auto content = Parse(place, *std::exchange(text, std::nullopt));
    if (!content)
        return nullptr;
    if (!content->contains("kind"))
        return MakeRef<std::string>(content->dump());
    const nlohmann::ordered_json& kindName = content->at("kind");
    // The tables of the project are the game's own.
    const bool isAllowed = kindName.is_string() && kindName != "layers" && kindName != "constants";
    const AssetKind* const kind = isAllowed ? FindAssetKind(kindName.get_ref<const std::string&>()) : nullptr;
    // `AssetAt` catches this and reports it under the name of the entry.
    if (!kind)
        throw std::runtime_error("its kind is none that a bundle may hold");
    return MakeOfKind(*kind, StemOf(name), *content);
}

AnyRef OpenBundle::MakeOfKind(const AssetKind& kind, const std::string& stem, const nlohmann::ordered_json& content)
{
    // Declared out here because the loader reads from its path: the file in memory must outlive
    // the call of `load`.
    std::optional<FileInMemory> besides;
    for (const std::string_view ending : kind.endings) {
        // The first ending of the kind that has an entry wins. With none, the loader gets an empty
        // path.
        if (const std::optional<size_t> place = PlaceOf(stem, ending)) {
            const std::optional<std::string> bytes = BytesAt(*place);
            if (!bytes)
                return nullptr;
            Files::AppendText(besides.emplace().Path(), *bytes);
            break;
        }
    }
    AuthoredFile authored(bundleName + "/" + stem, content, besides ? besides->Path() : "");
    authored.SetOrigin(this);
    return kind.load(authored);
}

std::shared_ptr<const nlohmann::ordered_json> OpenBundle::Parse(size_t place, std::string_view text) const
{
    auto read = ParseAuthored(text);
    if (auto* const content = std::get_if<nlohmann::ordered_json>(&read); content && content->is_object())
        return std::make_shared<const nlohmann::ordered_json>(std::move(*content));
    // Null when the text was proper JSON but no object, which has its own message.
    const std::string* const fault = std::get_if<std::string>(&read);
    ContentFaults::Report(bundleName + "/" + table.entries[place].name, fault ? *fault : "needs one object: {...}");
    return nullptr;
}

AnyRef OpenBundle::FindByPath(std::string_view path, const std::function<bool(const AnyRef&)>& fits)
{
    for (const size_t place : PlacesOf(path)) {
        if (!Text::AreEqualIgnoringCase(StemOf(table.entries[place].name), path))
            continue;
        // Several entries may share the path, such as a picture and its settings; the first one
        // whose asset suits the caller is taken.
        if (const AnyRef asset = AssetAt(place); asset && fits(asset))
            return asset;
    }
    return nullptr;
}

std::shared_ptr<const nlohmann::ordered_json> OpenBundle::OpenByPath(std::string_view path)
{
    const std::optional<size_t> place = PlaceOf(path, ".json");
    const std::optional<std::string> text = place ? BytesAt(*place) : std::nullopt;
    return text ? Parse(*place, *text) : nullptr;
}

} // namespace Engine
