#pragma once

#include "engine/core/Log.h"
#include "engine/resources/DataAsset.h"
#include "engine/resources/Resources.h"
#include "engine/types/Types.h"

#include <optional>
#include <string>
#include <string_view>

/// Class attribute: where the one asset of the class lies, "Assets/Resources/BuildProperties.asset".
struct SingletonAssetPath {
    std::string path;
};

/// Base of settings that exist once and are found through their class.
template <class T> class SingletonAsset : public Engine::DataAsset {
public:
    /// The same asset each time; none when the content has no such file.
    static Engine::Ref<T> Instance()
    {
        const std::optional<std::string> path = GetPath();
        return path ? Engine::Resources::Load<T>(AssetPathToResourcePath(*path)) : nullptr;
    }

    /// None, and an error in the log, for a class without `SingletonAssetPath` of its own.
    static std::optional<std::string> GetPath()
    {
        const Engine::TypeInfo* const info = Engine::Types::Find(typeid(T));
        const SingletonAssetPath* const attribute = info ? info->Attribute<SingletonAssetPath>() : nullptr;
        if (attribute)
            return attribute->path;
        Engine::Log::Error("{} class needs [{}] attribute!", Engine::SimpleTypeName(typeid(T)), "SingletonAssetPath");
        return std::nullopt;
    }

    /// What stands behind "Resources/", without the ending.
    static std::string_view AssetPathToResourcePath(std::string_view assetPath)
    {
        constexpr std::string_view Folder = "Resources/";
        const size_t folder = assetPath.find(Folder);
        const size_t start = folder == std::string_view::npos ? 0 : folder + Folder.size();
        const size_t dot = assetPath.rfind('.');
        return assetPath.substr(start, dot == std::string_view::npos || dot < start ? dot : dot - start);
    }
};
