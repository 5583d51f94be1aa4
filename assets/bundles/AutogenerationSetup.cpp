/*
 * Works out the version string for a content type's generator and describes the settings to the
 * type system. A lookup can change the settings: GetCodeVersion adds an entry to `configs` for a
 * type it doesn't find.
 */
#include "assets/bundles/AutogenerationSetup.h"

#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace KorvaneModules::Autogeneration::Configuration {

void AssetGeneratorConfig::Describe(TypeDescription<AssetGeneratorConfig>& type)
{
    type.Stored<&AssetGeneratorConfig::id>("id").Stored<&AssetGeneratorConfig::codeVersion>("codeVersion");
}

void TaggedUsageContext::Describe(TypeDescription<TaggedUsageContext>& type)
{
    type.Stored<&TaggedUsageContext::contextId>("contextId").Stored<&TaggedUsageContext::tags>("tags");
}

std::string AutogenerationSetup::GetCodeVersion(const std::string& contentTypeId)
{
    // The first entry with this id counts. When there is none, `config` must take the iterator
    // that insert returns, because growing the vector can invalidate the old one.
    auto config = std::ranges::find(configs, contentTypeId, &AssetGeneratorConfig::id);
    if (config == configs.end())
        config = configs.insert(config, {contentTypeId, "0"});
    // The strings are joined, not added: "A" and "12" give "A12".
    return autogenerationCodeVersion + config->codeVersion;
}

void AutogenerationSetup::Describe(TypeDescription<AutogenerationSetup>& type)
{
    // The stored names are strings of their own, so renaming a member leaves them as they are.
    type.Is<Engine::DataAsset>()
        .Stored<&AutogenerationSetup::autogenerationCodeVersion>("autogenerationCodeVersion")
        .Stored<&AutogenerationSetup::autogenerationContentBundleVersion>("autogenerationContentBundleVersion")
        .Stored<&AutogenerationSetup::configs>("configs")
        .Stored<&AutogenerationSetup::localUsageContexts>("localUsageContexts")
        .Stored<&AutogenerationSetup::externalAssetsGroup>("externalAssetsGroup")
        .Stored<&AutogenerationSetup::taggedLocalUsageContexts>("taggedLocalUsageContexts");
}

} // namespace KorvaneModules::Autogeneration::Configuration
