#pragma once

#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "services/settings/IStorage.h"

namespace KorvaneModules::UserSettings {

/// The signed preferences.
class KorvanePlayerPrefsStorage final : public IStorage {
public:
    void SetSecuredString(std::string_view key, std::string_view value) override
    {
        KorvanePlayerPrefs::SetSecuredString(key, value);
    }
    std::string GetSecuredString(std::string_view key, std::string_view defaultValue) override
    {
        return KorvanePlayerPrefs::GetSecuredString(key, defaultValue);
    }
    bool Has(std::string_view key) override { return KorvanePlayerPrefs::HasKey(key); }
    void Save() override { KorvanePlayerPrefs::Save(); }
    void SetBool(std::string_view key, bool value) override { KorvanePlayerPrefs::SetBool(key, value); }
    bool GetBool(std::string_view key) override { return KorvanePlayerPrefs::GetBool(key); }
};

} // namespace KorvaneModules::UserSettings
