#pragma once

#include "engine/core/AnyRef.h"
#include "engine/core/ValueType.h"

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

namespace Engine {

/// One authored file while it is turned into an asset. Faults are one line each, with file, object and field; what is
/// at fault keeps its default and the rest loads.
class AuthoredFile {
public:
    AuthoredFile(std::string path, const nlohmann::json& content)
        : path(std::move(path))
        , content(content)
    {
    }

    /// Below the content folder, without ending.
    const std::string& Path() const { return path; }
    const nlohmann::json& Content() const { return content; }
    void Report(std::string_view object, std::string_view field, std::string_view fault) const;

    /// Reads a value of any field type; references to other files are loaded. False, reported, and nothing changed when
    /// the text doesn't fit. Handles ("#Path") are left to templates.
    bool Read(const ValueType& type, void* value, const nlohmann::json& text, std::string_view object,
        std::string_view field) const;
    /// All stored fields of a registered record or data asset from a JSON object. "kind" is passed
    /// over.
    void ReadFields(const TypeInfo& info, void* record, const nlohmann::json& fields, std::string_view object) const;

private:
    std::string path;
    const nlohmann::json& content;
};

/// Turns a file of one kind into an asset; none when nothing can be made of it.
using AssetLoader = AnyRef (*)(const AuthoredFile& file);

/// The loader for the text under a file's key "kind"; null for an unknown kind. One table in AssetKinds.cpp lists them
/// all; the functions live in the rooms that own the assets.
AssetLoader FindAssetLoader(std::string_view kind);

AnyRef LoadTemplate(const AuthoredFile& file); // "template"
AnyRef LoadDataAsset(const AuthoredFile& file); // "data"
AnyRef LoadMesh(const AuthoredFile& file); // "mesh": a recipe
AnyRef LoadMaterial(const AuthoredFile& file); // "material"
AnyRef LoadSprite(const AuthoredFile& file); // "sprite"
AnyRef LoadSound(const AuthoredFile& file); // "sound": a recipe

} // namespace Engine
