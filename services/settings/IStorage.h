#pragma once

#include <string>
#include <string_view>

namespace KorvaneModules::UserSettings {

/// Where the settings store keeps its entries.
class IStorage {
public:
    virtual ~IStorage() = default;

    virtual void SetSecuredString(std::string_view key, std::string_view value) = 0;
    /// The default also for a text that somebody has tampered with.
    virtual std::string GetSecuredString(std::string_view key, std::string_view defaultValue) = 0;
    virtual bool Has(std::string_view key) = 0;
    virtual void Save() = 0;
    virtual void SetBool(std::string_view key, bool value) = 0;
    virtual bool GetBool(std::string_view key) = 0;
};

} // namespace KorvaneModules::UserSettings
