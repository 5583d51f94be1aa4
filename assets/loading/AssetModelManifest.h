#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::AssetModels {

enum class AssetSourceType { Resources = 0, AssetBundle = 1 };
void Describe(TypeDescription<AssetSourceType>& type);

/// The asset itself, or a copy of it.
enum class AssetUsageType { Get = 0, Create = 1 };
void Describe(TypeDescription<AssetUsageType>& type);

/// One way in which an asset model hands out an asset.
struct AssetModelMethod {
    std::string ReturnType;
    bool ReturnTypeIsConcrete = true;
    AssetModels::AssetUsageType AssetUsageType = AssetModels::AssetUsageType::Get;
    std::string MethodName;
    std::string AssetLocation;

    static void Describe(TypeDescription<AssetModelMethod>& type);
};

/// Tells content tools of a class through which code gets its assets, and of the interface before it.
class AssetModelManifest final : public Engine::DataAsset {
public:
    std::string modelNamespace;
    std::string interfaceTypeName;
    std::string classTypeName;
    AssetSourceType assetSourceType = AssetSourceType::Resources;
    std::vector<AssetModelMethod> assetMethods;

    const std::string& Namespace() const { return modelNamespace; }

    static void Describe(TypeDescription<AssetModelManifest>& type);
};

} // namespace KorvaneModules::AssetModels
