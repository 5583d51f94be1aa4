#include "boot/HarmlessPreferences.h"

#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "services/settings/BakedSettingsProviders.h"
#include "services/settings/UserSettingsManager.h"

#include <fmt/format.h>

std::vector<std::string> HarmlessPreferences()
{
    using Korvane::UserSettingsManager;
    std::vector<std::string> keys = {KorvanePlayerPrefs::HashName("TimingTimers")};
    for (const auto& [type, provider] : KorvaneModules::UserSettings::BakedSettingsProviders::GetBakedMap()) {
        const char* const table = provider.IsPublic ? UserSettingsManager::PREFS_LOCAL_PUBLIC_USER_SETTINGS
                                                    : UserSettingsManager::PREFS_LOCAL_PRIVATE_USER_SETTINGS;
        keys.push_back(KorvanePlayerPrefs::HashName(fmt::format("{}_{}", table, provider.Name)));
    }
    return keys;
}
