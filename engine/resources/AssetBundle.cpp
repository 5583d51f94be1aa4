/*
 * Gives out the assets of an opened bundle, by name or by type. `OpenBundle` does the reading; a
 * name becomes places in its table, and `Find` takes the first asset there that passes the
 * caller's test. `Unload` drops the `OpenBundle`, after which every query answers as for an empty
 * bundle.
 */
#include "engine/resources/AssetBundle.h"

#include "engine/core/Log.h"
#include "engine/core/Workers.h"
#include "engine/resources/internal/OpenBundle.h"

namespace Engine {

Ref<AssetBundle> AssetBundle::LoadFromFile(const std::string& path)
{
    return LoadFromFile(path, Paths::Name(path), nullptr);
}

Ref<AssetBundle> AssetBundle::LoadFromFile(
    const std::string& path, const std::string& name, std::function<void()> onDamage)
{
    // Only a `runtime_error` becomes a warning and null; other exceptions reach the caller.
    try {
        return MakeRef<AssetBundle>(std::make_unique<OpenBundle>(path, name, std::move(onDamage)));
    } catch (const std::runtime_error& error) {
        Log::Warning("The bundle {} can't be opened: {}", name, error.what());
        return nullptr;
    }
}

Ref<ResultTask<Ref<AssetBundle>>> AssetBundle::LoadFromFileAsync(std::string path)
{
    return Workers::Compute([path = std::move(path)] { return LoadFromFile(path); });
}

AssetBundle::AssetBundle(std::unique_ptr<OpenBundle> open)
    : open(std::move(open))
{
}

// Defined here because the `unique_ptr` needs the complete `OpenBundle` to delete it.
AssetBundle::~AssetBundle() = default;

void AssetBundle::Unload()
{
    open.reset();
}

std::vector<AssetBundle::Entry> AssetBundle::Entries() const
{
    std::vector<Entry> entries;
    if (open) {
        for (const BundleTable::Entry& entry : open->Table().entries)
            entries.push_back({entry.name, static_cast<int64_t>(entry.length)});
    }
    return entries;
}

uint32_t AssetBundle::Checksum() const
{
    return open ? static_cast<uint32_t>(open->Table().checksum) : 0;
}

std::optional<int64_t> AssetBundle::SizeOf(std::string_view name) const
{
    const std::vector<size_t> places = open ? open->PlacesOf(name) : std::vector<size_t>();
    // Several assets may answer to one name; the size is that of the first.
    if (places.empty())
        return std::nullopt;
    return static_cast<int64_t>(open->Table().entries[places.front()].length);
}

bool AssetBundle::IsIntact(std::string_view name)
{
    // `Contains` must come first: it makes sure that the bundle is open and that there is a first
    // place.
    return Contains(name) && open->BytesAt(open->PlacesOf(name).front());
}

AnyRef AssetBundle::LoadAny(std::string_view name)
{
    return Find(name, [](const AnyRef&) { return true; });
}

std::optional<std::string> AssetBundle::LoadText(std::string_view name)
{
    const AnyRef text = Find(name, [](const AnyRef& asset) { return asset.Type() == typeid(std::string); });
    return text ? std::optional(*text.As<std::string>()) : std::nullopt;
}

AnyRef AssetBundle::Find(std::string_view name, Test fits)
{
    if (!open)
        return nullptr;
    // An asset that can't be had or doesn't fit is passed over, so a name that two files share
    // still finds the one of the wanted type.
    for (const size_t place : open->PlacesOf(name)) {
        if (const AnyRef asset = open->AssetAt(place); asset && fits(asset))
            return asset;
    }
    return nullptr;
}

std::vector<AnyRef> AssetBundle::FindAll(Test fits)
{
    std::vector<AnyRef> all;
    for (size_t place = 0; open && place < open->Table().entries.size(); ++place) {
        // Assets with settings are left out here, though `Find` gives them by name.
        if (const AnyRef asset = open->HasSettings(place) ? nullptr : open->AssetAt(place); asset && fits(asset))
            all.push_back(asset);
    }
    return all;
}

} // namespace Engine
