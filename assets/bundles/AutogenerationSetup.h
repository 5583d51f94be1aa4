#pragma once

#include "engine/resources/DataAsset.h"
#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::Autogeneration::Configuration {

struct AssetGeneratorConfig {
    /// The type of content that the generator makes.
    std::string id;
    std::string codeVersion;

    static void Describe(TypeDescription<AssetGeneratorConfig>& type);
};

/// A usage context of which only the variants with these tags ship with the game.
struct TaggedUsageContext {
    std::string contextId;
    std::vector<std::string> tags;

    static void Describe(TypeDescription<TaggedUsageContext>& type);
};

/// The settings of the tools that generate content; the game never reads them. A changed version has the tools make
/// anew what it stands for.
class AutogenerationSetup final : public Engine::DataAsset {
public:
    std::string autogenerationCodeVersion = "A";
    std::string autogenerationContentBundleVersion = "A";
    std::vector<AssetGeneratorConfig> configs;
    /// Their bundles ship with the game.
    std::vector<std::string> localUsageContexts;
    std::string externalAssetsGroup;
    std::vector<TaggedUsageContext> taggedLocalUsageContexts;

    /// The version of all generators followed by that of this content type, "A0". A type without a configuration is
    /// added, at version "0".
    std::string GetCodeVersion(const std::string& contentTypeId);

    static void Describe(TypeDescription<AutogenerationSetup>& type);
};

} // namespace KorvaneModules::Autogeneration::Configuration
