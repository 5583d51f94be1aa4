/*
 * Maps content paths to loaded assets and keeps them in the cache of the one current `Resources`
 * object. A lookup goes from `Find` to `FilesAt`, which lists what lies on disk under the path,
 * and to `Open`, which picks the loader by kind and runs it at the first request. Loading can come
 * back to `Find` for other files, so a file counts as opened before its loader starts. When a
 * cache ends, it empties the references inside its assets, as circles would otherwise keep them
 * alive.
 */
#include "engine/resources/Resources.h"

#include "engine/core/MainThread.h"
#include "engine/resources/DataAsset.h"
#include "engine/resources/internal/AssetKinds.h"
#include "engine/resources/internal/AuthoredFile.h"
#include "engine/resources/internal/AuthoredWriter.h"
#include "engine/resources/internal/ContentFaults.h"
#include "engine/resources/internal/ProjectTables.h"
#include "engine/scene/Layers.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <array>
#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <unordered_map>

namespace Engine {

namespace {

// In order of preference: with "Intro.txt" and "Intro.csv" side by side, `LoadText` gives the
// first.
constexpr std::array<std::string_view, 3> TextEndings = {".txt", ".glsl", ".csv"};

// Set while a `Resources` object lives; the static methods work on it.
Resources* currentResources = nullptr;

std::string OnDisk(std::string_view path, std::string_view ending)
{
    return fmt::format("{}/{}{}", Folders::Content(), path, ending);
}

/// The picture, sound or font that a file of the kind belongs to, or empty.
std::string FindBesides(const AssetKind& kind, std::string_view path)
{
    for (const std::string_view ending : kind.endings) {
        if (std::string name = OnDisk(path, ending); Files::Exists(name))
            return name;
    }
    return {};
}

void LetGo(const ValueType& type, void* value);

void LetGo(const TypeInfo& info, void* record)
{
    info.ForEachStored(
        record, [](const TypeInfo::Member& member, void* owner) { LetGo(*member.type, member.address(owner)); });
}

/// Files may refer to each other in circles, which would keep them for ever.
void LetGo(const ValueType& type, void* value)
{
    // A reference is emptied, not followed: what it points to is cleared on its own when it is a
    // cached file.
    if (type.kind == ValueKind::Reference) {
        type.setReference(value, nullptr);
    } else if (type.inner) {
        for (size_t i = 0; i < type.count(value); ++i)
            LetGo(type.inner(), type.at(value, i));
    } else if (const TypeInfo* const info = type.kind == ValueKind::Record ? Types::Find(type.id) : nullptr) {
        LetGo(*info, value);
    }
}

void LetGo(const SceneObject& object)
{
    for (const auto& component : object.Components())
        LetGo(component->Class(), dynamic_cast<void*>(component.get()));
    for (const auto& child : object.Children())
        LetGo(*child);
}

} // namespace

struct Resources::Cache {
    struct File {
        /// Of a picture, sound or font that is an asset by itself; null: a JSON file, which names its kind.
        const AssetKind* kind = nullptr;
        /// Whether reading has begun. Until it ends, the asset is what its loader shows early.
        bool isOpened = false;
        // None until something has been read or shown early.
        AnyRef asset;
    };
    struct Hash {
        using is_transparent = void;
        // Lets `files` be searched with a string_view without building a string for it.
        size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
    };

    Cache() = default;
    Cache(const Cache&) = delete;
    ~Cache();

    /// The files of a path; none for a path that isn't there, which is not remembered: names may come from outside.
    std::vector<File>* FilesAt(std::string_view path);
    static void Open(const std::string& path, File& file);

    // A reference to a list stays valid while other paths are added, which `Find` relies on:
    // loading one file may add more.
    std::unordered_map<std::string, std::vector<File>, Hash, std::equal_to<>> files;
};

Resources::Cache::~Cache()
{
    for (const auto& [path, filesThere] : files) {
        for (const File& file : filesThere) {
            if (const Ref<SceneObject> root = file.asset.As<SceneObject>())
                LetGo(*root);
            else if (const TypeInfo* const info = file.asset ? Types::Find(file.asset.Type()) : nullptr)
                LetGo(*info, file.asset.Get());
        }
    }
}

std::vector<Resources::Cache::File>* Resources::Cache::FilesAt(std::string_view path)
{
    if (const auto known = files.find(path); known != files.end())
        return &known->second;
    if (!IsSafePath(path))
        return nullptr;
    std::vector<File> found;
    // The JSON file comes first, so `Find` tries it before a picture of the same name: "Hero.json"
    // and "Hero.png" give two entries, the first without a kind.
    if (Files::Exists(OnDisk(path, ".json")))
        found.emplace_back();
    for (const AssetKind& kind : AssetKinds()) {
        if (!FindBesides(kind, path).empty())
            found.push_back({&kind});
    }
    return found.empty() ? nullptr : &files.emplace(path, std::move(found)).first->second;
}

void Resources::Cache::Open(const std::string& path, File& file)
{
    // Stands for the content of a picture, sound or font that is opened by itself; static, so that
    // a reference to it stays valid.
    static const nlohmann::ordered_json noSettings = nlohmann::ordered_json::object();

    // Before the loader runs: if the file is reached again through a circle, it gives the asset
    // shown early instead of being read without end. A file that failed isn't tried again either.
    file.isOpened = true;
    const std::shared_ptr<const nlohmann::ordered_json> content = file.kind ? nullptr : OpenAuthored(path);
    if (!file.kind && !content)
        return;
    const AssetKind* kind = file.kind;
    if (content) {
        const auto name = content->find("kind");
        kind =
            name != content->end() && name->is_string() ? FindAssetKind(name->get_ref<const std::string&>()) : nullptr;
        if (!kind) {
            const std::string fault =
                name == content->end() ? "is missing" : fmt::format("{} is unknown", name->dump());
            AuthoredFile(path, *content).Report("", "kind", fault);
            return;
        }
    }
    // The loader gets the address of the cache's asset, which `ShowEarly` fills.
    const AuthoredFile authored(path, content ? *content : noSettings, FindBesides(*kind, path), &file.asset);
    try {
        file.asset = kind->load(authored);
    } catch (const std::exception& error) {
        authored.Report("", "", error.what());
    }
}

Resources::Resources()
    : cache(std::make_unique<Cache>())
{
    if (currentResources)
        throw std::logic_error("There are resources already");
    // Before the tables are loaded, as `LoadAny` works on the current resources.
    currentResources = this;
    ContentFaults::Restart();
    Layers::Restart();
    LoadAny(ProjectTables::Path);
}

Resources::~Resources()
{
    currentResources = nullptr;
}

Resources::FreshStart::FreshStart()
    : before(std::make_unique<Cache>())
{
    if (!currentResources)
        ThrowNone(typeid(Resources));
    // The full cache waits in `before` while an empty one takes its place; the destructor swaps
    // them back, and what was read meanwhile goes with this object. The `Resources` have to
    // outlive it.
    currentResources->cache.swap(before);
}

Resources::FreshStart::~FreshStart()
{
    currentResources->cache.swap(before);
}

AnyRef Resources::Find(std::string_view path, const std::function<bool(const AnyRef&)>& fits)
{
    MainThread::Require("the resources");
    if (!currentResources)
        ThrowNone(typeid(Resources));
    std::vector<Cache::File>* const files = currentResources->cache->FilesAt(path);
    if (!files)
        return nullptr;
    // Files are opened one by one until one fits, so the later ones may stay unread.
    for (Cache::File& file : *files) {
        if (!file.isOpened)
            Cache::Open(std::string(path), file);
        if (file.asset && fits(file.asset))
            return file.asset;
    }
    return nullptr;
}

AnyRef Resources::LoadAny(std::string_view path)
{
    return Find(path, [](const AnyRef&) { return true; });
}

bool Resources::Exists(std::string_view path)
{
    MainThread::Require("the resources");
    return currentResources && currentResources->cache->FilesAt(path) != nullptr;
}

std::optional<std::string> Resources::LoadText(std::string_view path)
{
    MainThread::Require("the resources");
    if (!IsSafePath(path))
        return std::nullopt;
    // Plain text files are read from disk at each call, and even without resources.
    for (const std::string_view ending : TextEndings) {
        if (const std::string name = OnDisk(path, ending); Files::Exists(name))
            return Files::ReadText(name);
    }
    if (!currentResources)
        return std::nullopt;
    const auto json = Find(path, [](const AnyRef& asset) { return asset.Type() == typeid(std::string); });
    return json ? std::optional(*json.As<std::string>()) : std::nullopt;
}

std::string Resources::TextOfFile(const std::string& file)
{
    const auto read = ParseAuthored(Files::ReadText(file));
    if (const std::string* const fault = std::get_if<std::string>(&read))
        throw std::runtime_error(fmt::format("{}: {}", file, *fault));
    const auto& whole = std::get<nlohmann::ordered_json>(read);
    // Both keys have to be there; otherwise the whole JSON is given. Writing the parsed value out
    // again is what drops the comments.
    return (whole.contains("kind") && whole.contains("content") ? whole["content"] : whole).dump();
}

std::vector<std::string> Resources::PathsBelow(std::string_view folder)
{
    MainThread::Require("the resources");
    const std::string top = OnDisk(folder, "");
    if ((!folder.empty() && !IsSafePath(folder)) || !Files::FolderExists(top))
        return {};
    std::vector<std::string> paths = Files::List(top, "*", Files::Depth::All);
    for (std::string& path : paths) {
        // With the content in "/game", "/game/UI/Button.json" becomes "UI/Button.json" and in the
        // end "UI/Button". An empty folder name can leave a second slash, which the next line
        // takes away.
        path.erase(0, Folders::Content().size() + 1);
        path.erase(0, path.find_first_not_of('/'));
        path.resize(path.size() - Paths::Ending(path).size());
    }
    // Files that differ in their ending give the same path, and `unique` drops only neighbours.
    std::sort(paths.begin(), paths.end());
    paths.erase(std::unique(paths.begin(), paths.end()), paths.end());
    return paths;
}

void Resources::Save(DataAsset& asset, std::string_view path)
{
    MainThread::Require("the resources");
    const TypeInfo* const info = Types::Find(typeid(asset));
    if (!info || !IsSafePath(path))
        throw std::invalid_argument(fmt::format("{} can't be saved as \"{}\"", TypeName(typeid(asset)), path));
    const auto pathOf = [](const AnyRef& other) -> std::string {
        const TypeInfo* const otherInfo = Types::Find(other.Type());
        void* const component = otherInfo ? otherInfo->Cast(other.Get(), typeid(Component)) : nullptr;
        // The cache holds a template by its root object, so a component is looked for by the
        // object it sits on.
        const void* const wanted =
            component ? &static_cast<Component*>(component)->GetSceneObject() : static_cast<const void*>(other.Get());
        for (const auto& [knownPath, files] : currentResources->cache->files) {
            for (const Cache::File& file : files) {
                if (file.asset.Get() == wanted)
                    return knownPath;
            }
        }
        return {};
    };
    // First, so that what it changes is written too. The cache isn't touched: a path that was read
    // keeps its asset.
    asset.BeforeSave();
    const std::string file = OnDisk(path, ".json");
    Files::CreateFolder(Paths::Parent(file));
    Files::WriteText(file, WriteAuthored(*info, dynamic_cast<void*>(&asset), pathOf));
}

bool Resources::IsSafePath(std::string_view path)
{
    // The length is given because the text holds a NUL, at which it would end otherwise.
    constexpr std::string_view forbidden("\\:\0", 3);
    // ".." is refused anywhere, so "a..b" fails as well as "../a".
    return !path.empty() && path.front() != '/' && path.find("..") == std::string_view::npos
        && path.find_first_of(forbidden) == std::string_view::npos;
}

} // namespace Engine
