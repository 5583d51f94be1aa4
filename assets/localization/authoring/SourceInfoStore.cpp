/*
 * Collects source texts under a key made from text and context, so the same text with another
 * context is an entry of its own. Repeated finds are merged into the first one, which is how one
 * entry comes to list several places.
 */
#include "assets/localization/authoring/SourceInfoStore.h"

#include "assets/localization/SourceInfoKeyGenerator.h"
#include "engine/types/TypeDescription.h"

#include <algorithm>

namespace KorvaneModules::Localization {

void SourceInfo::Describe(TypeDescription<SourceInfo>& type)
{
    type.Json<&SourceInfo::Text>("Text")
        .Json<&SourceInfo::Context>("Context")
        .Json<&SourceInfo::SortingValue>("SortingValue")
        .Json<&SourceInfo::Sources>("Sources")
        .Json<&SourceInfo::Tags>("Tags");
}

std::string SourceInfoStore::AddSourceInfo(const SourceInfo& sourceInfo)
{
    std::string key = GenerateKey(sourceInfo);
    // Adds only when the key is new. Otherwise the known entry stays, with its sorting value, and
    // is extended below.
    if (SourceInfosByKey.TryAdd(key, sourceInfo))
        return key;
    SourceInfo& known = SourceInfosByKey[key];
    for (const std::string& source : sourceInfo.Sources) {
        // Keeps each place once, in the order of finding.
        if (std::ranges::find(known.Sources, source) == known.Sources.end())
            known.Sources.push_back(source);
    }
    for (const auto& [name, value] : sourceInfo.Tags)
        known.Tags.Set(name, value);
    return key;
}

std::string SourceInfoStore::GenerateKey(const SourceInfo& sourceInfo)
{
    return SourceInfoKeyGenerator::GenerateKey(sourceInfo.Text, sourceInfo.Context);
}

std::vector<std::string> SourceInfoStore::GetAllKeys() const
{
    std::vector<std::string> keys;
    for (const auto& [key, sourceInfo] : SourceInfosByKey)
        keys.push_back(key);
    return keys;
}

void SourceInfoStore::Describe(TypeDescription<SourceInfoStore>& type)
{
    type.Json<&SourceInfoStore::SourceInfosByKey>("SourceInfosByKey");
}

} // namespace KorvaneModules::Localization
