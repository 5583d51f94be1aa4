#pragma once

#include "engine/resources/internal/AuthoredFile.h"
#include "engine/types/AnyRef.h"

#include <span>
#include <string_view>
#include <vector>

namespace Engine {

/// Turns a file of one kind into an asset; none when nothing can be made of it.
using AssetLoader = AnyRef (*)(const AuthoredFile& file);

/// One table in AssetKinds.cpp lists them all; the loaders live in the rooms that own the assets.
struct AssetKind {
    /// What a file has under its key "kind".
    std::string_view name;
    AssetLoader load;
    /// Other files that are assets of this kind by themselves, ".png" for one. A JSON file of the same name and kind
    /// holds their settings.
    std::vector<std::string_view> endings;
};

std::span<const AssetKind> AssetKinds();
/// Null for an unknown kind.
const AssetKind* FindAssetKind(std::string_view name);

AnyRef LoadTemplate(const AuthoredFile& file); // "template"
AnyRef LoadDataAsset(const AuthoredFile& file); // "data"
AnyRef LoadLayers(const AuthoredFile& file); // "layers": fills the table of layers, gives `ProjectTables`
AnyRef LoadConstants(const AuthoredFile& file); // "constants": values that other files name
AnyRef LoadMesh(const AuthoredFile& file); // "mesh"
AnyRef LoadMaterial(const AuthoredFile& file); // "material"
AnyRef LoadTexture(const AuthoredFile& file); // "texture": settings of a PNG or JPEG picture
AnyRef LoadSprite(const AuthoredFile& file); // "sprite"
AnyRef LoadTimeline(const AuthoredFile& file); // "timeline"
AnyRef LoadAnimator(const AuthoredFile& file); // "animator": timelines by the names of states
AnyRef LoadSkeleton(const AuthoredFile& file); // "skeleton": bones, slots and animations
AnyRef LoadTypeface(const AuthoredFile& file); // "font": a TrueType or OpenType file
AnyRef LoadSound(const AuthoredFile& file); // "sound": a recipe, or settings of a WAV or Ogg file
AnyRef LoadJsonText(const AuthoredFile& file); // "text": JSON that the game reads by itself, under "content"

} // namespace Engine
