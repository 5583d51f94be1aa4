#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/AnyRef.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class OpenBundle;
template <class Result> class ResultTask;

/// Content files packed into one file, which may have come from anywhere: it holds data only, and every asset has a
/// checksum. Opening reads only its table. Assets are made on the main thread, and outlive their bundle.
///
/// An asset answers to its whole name ("Audio/Pop.wav") and to its file name, with or without the ending, in any case.
/// Names are keys, never paths.
class AssetBundle {
public:
    struct Entry {
        std::string name;
        int64_t size = 0; // bytes
    };

    /// None, and a warning in the log, when the file is missing or no bundle.
    static Ref<AssetBundle> LoadFromFile(const std::string& path);
    /// The same, with the name that the log shall use. `onDamage` is called when an asset turns out damaged.
    static Ref<AssetBundle> LoadFromFile(
        const std::string& path, const std::string& name, std::function<void()> onDamage);
    static Ref<ResultTask<Ref<AssetBundle>>> LoadFromFileAsync(std::string path);

    explicit AssetBundle(std::unique_ptr<OpenBundle> open);
    ~AssetBundle();

    /// False after `Unload`; it holds nothing then.
    bool Exists() const { return open != nullptr; }
    void Unload();

    /// In the order of its table.
    std::vector<Entry> Entries() const;
    /// Of all that it holds.
    uint32_t Checksum() const;
    bool Contains(std::string_view name) const { return SizeOf(name).has_value(); }
    std::optional<int64_t> SizeOf(std::string_view name) const;
    /// Reads the asset's bytes, and makes nothing of them.
    bool IsIntact(std::string_view name);

    /// T as for `Resources::Load`. None when it is absent, damaged or of another type. The same object as long as
    /// anybody holds it.
    template <class T> Ref<T> Load(std::string_view name) { return As<T>(Find(name, &Is<T>)); }
    AnyRef LoadAny(std::string_view name);
    /// Of a file that is of no other kind: a text, or JSON that names no "kind".
    std::optional<std::string> LoadText(std::string_view name);
    /// In the order of its table.
    template <class T> std::vector<Ref<T>> LoadAll()
    {
        std::vector<Ref<T>> all;
        for (const AnyRef& asset : FindAll(&Is<T>))
            all.push_back(As<T>(asset));
        return all;
    }

private:
    using Test = bool (*)(const AnyRef&);

    AnyRef Find(std::string_view name, Test fits);
    std::vector<AnyRef> FindAll(Test fits);

    template <class T> static bool Is(const AnyRef& asset) { return As<T>(asset) != nullptr; }
    template <class T> static Ref<T> As(const AnyRef& asset)
    {
        const Ref<SceneObject> root = asset.As<SceneObject>();
        const Handle<T> component = root ? root->Find<T>() : nullptr;
        return component ? PartOf(root, *component) : asset.As<T>();
    }

    std::unique_ptr<OpenBundle> open;
};

} // namespace Engine
