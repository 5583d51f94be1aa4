#pragma once

#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::Localization {

/// What a person has noted about a source text for its translators.
struct ManualInfo {
    std::string Description;
    /// Players never see it.
    bool DevOnly = false;

    static void Describe(TypeDescription<ManualInfo>& type);
};

/// Those notes by text key.
class ManualInfoStore {
public:
    void SetManualInfo(const std::string& key, ManualInfo manualInfo)
    {
        ManualInfosByKey.Set(key, std::move(manualInfo));
    }
    /// Null when there is none.
    const ManualInfo* GetManualInfo(const std::string& key) const { return ManualInfosByKey.Find(key); }
    bool HasManualInfo(const std::string& key) const { return ManualInfosByKey.Contains(key); }
    void RemoveManualInfo(const std::string& key) { ManualInfosByKey.Remove(key); }
    auto begin() const { return ManualInfosByKey.begin(); }
    auto end() const { return ManualInfosByKey.end(); }

    OrderedMap<std::string, ManualInfo> ManualInfosByKey;

    static void Describe(TypeDescription<ManualInfoStore>& type);
};

} // namespace KorvaneModules::Localization
