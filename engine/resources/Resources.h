#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/AnyRef.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine {

class DataAsset;

/// Authored content by path: the path below the content folder, exact case, without ending.
/// Absent or of another type gives none, without an error. The same object at every load. Main thread only.
class Resources {
public:
    /// Reads the project's tables.
    Resources();
    ~Resources();
    Resources(const Resources&) = delete;

    /// T: a data asset's class, `SceneObject` for a template, or a component (or interface) on a template's root.
    template <class T> static Ref<T> Load(std::string_view path)
    {
        return As<T>(Find(path, [](const AnyRef& asset) { return As<T>(asset) != nullptr; }));
    }
    /// All of a type in a folder and those below it, in order of path.
    template <class T> static std::vector<Ref<T>> LoadAll(std::string_view folder)
    {
        std::vector<Ref<T>> all;
        for (const std::string& path : PathsBelow(folder)) {
            if (Ref<T> asset = Load<T>(path))
                all.push_back(std::move(asset));
        }
        return all;
    }
    /// Whatever lies there, as its own class.
    static AnyRef LoadAny(std::string_view path);
    /// The first asset at the path that fits: a picture may have a sprite of the same name.
    static AnyRef Find(std::string_view path, const std::function<bool(const AnyRef&)>& fits);
    static bool Exists(std::string_view path);
    /// The bytes of an authored text, or none. Of a JSON file of the kind "text", its "content".
    static std::optional<std::string> LoadText(std::string_view path);
    /// The same of a JSON file that lies anywhere, or all of it when it has no "kind"; in both cases without comments.
    /// Throws when it can't be read.
    static std::string TextOfFile(const std::string& file);
    /// Every path once, in order; empty for a folder that isn't there.
    static std::vector<std::string> PathsBelow(std::string_view folder);

    /// Writes the asset's file anew, for tools that bake content: `BeforeSave`, then every field that isn't as in a new
    /// object. Comments in the old file are lost. Throws when it can't be written.
    static void Save(DataAsset& asset, std::string_view path);

    /// No "..", leading "/", "\", ":" or NUL: some names come from downloads.
    static bool IsSafePath(std::string_view path);

private:
    struct Cache;

public:
    /// For the content check: while it lives nothing counts as loaded, afterwards everything is as it was.
    class FreshStart {
    public:
        FreshStart();
        ~FreshStart();
        FreshStart(const FreshStart&) = delete;

    private:
        std::unique_ptr<Cache> before;
    };

private:
    template <class T> static Ref<T> As(const AnyRef& asset)
    {
        if (Ref<T> direct = asset.As<T>())
            return direct;
        if constexpr (!std::is_same_v<T, SceneObject>) {
            if (const Ref<SceneObject> root = asset.As<SceneObject>()) {
                if (const Handle<T> component = root->Find<T>())
                    return PartOf(root, *component);
            }
        }
        return nullptr;
    }

    std::unique_ptr<Cache> cache;
};

} // namespace Engine
