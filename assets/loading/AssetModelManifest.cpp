/*
 * Describes the manifest of an asset model for storage, from its enums up to the asset itself. The
 * manifest holds a list of methods, and both levels refer to the enums, so the descriptions build
 * on each other.
 */
#include "assets/loading/AssetModelManifest.h"

#include "engine/types/TypeDescription.h"

namespace KorvaneModules::AssetModels {

void Describe(TypeDescription<AssetSourceType>& type)
{
    // Ties each value to a text name, which has to be changed by hand if the enumerator is
    // renamed.
    type.Value(AssetSourceType::Resources, "Resources").Value(AssetSourceType::AssetBundle, "AssetBundle");
}

void Describe(TypeDescription<AssetUsageType>& type)
{
    type.Value(AssetUsageType::Get, "Get").Value(AssetUsageType::Create, "Create");
}

void AssetModelMethod::Describe(TypeDescription<AssetModelMethod>& type)
{
    // The strings are the stored names. Renaming a member leaves them, and so the stored form, as
    // they are.
    type.Stored<&AssetModelMethod::ReturnType>("ReturnType")
        .Stored<&AssetModelMethod::ReturnTypeIsConcrete>("ReturnTypeIsConcrete")
        .Stored<&AssetModelMethod::AssetUsageType>("AssetUsageType")
        .Stored<&AssetModelMethod::MethodName>("MethodName")
        .Stored<&AssetModelMethod::AssetLocation>("AssetLocation");
}

void AssetModelManifest::Describe(TypeDescription<AssetModelManifest>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&AssetModelManifest::modelNamespace>("modelNamespace")
        .Stored<&AssetModelManifest::interfaceTypeName>("interfaceTypeName")
        .Stored<&AssetModelManifest::classTypeName>("classTypeName")
        .Stored<&AssetModelManifest::assetSourceType>("assetSourceType")
        .Stored<&AssetModelManifest::assetMethods>("assetMethods");
}

} // namespace KorvaneModules::AssetModels
