#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::Localization {

/// What translation tools know of a source text.
struct SourceInfo {
    std::string Text;
    std::string Context;
    std::string SortingValue = {};
    /// Where it stands.
    std::vector<std::string> Sources = {};
    OrderedMap<std::string, std::string> Tags = {};

    static void Describe(TypeDescription<SourceInfo>& type);
};

/// A catalogue of source texts, by text key.
class SourceInfoStore {
public:
    /// A text that is there already gains the sources and tags. Gives its key.
    std::string AddSourceInfo(const SourceInfo& sourceInfo);
    static std::string GenerateKey(const SourceInfo& sourceInfo);
    /// Throws when there is none.
    const SourceInfo& GetSourceInfo(const std::string& key) const { return SourceInfosByKey.At(key); }
    void RemoveEntry(const std::string& key) { SourceInfosByKey.Remove(key); }
    bool HasSourceInfo(const std::string& key) const { return SourceInfosByKey.Contains(key); }
    std::vector<std::string> GetAllKeys() const;
    auto begin() const { return SourceInfosByKey.begin(); }
    auto end() const { return SourceInfosByKey.end(); }

    OrderedMap<std::string, SourceInfo> SourceInfosByKey;

    static void Describe(TypeDescription<SourceInfoStore>& type);
};

} // namespace KorvaneModules::Localization
