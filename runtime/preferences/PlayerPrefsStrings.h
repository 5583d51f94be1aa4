#pragma once

#include "runtime/preferences/ILocalStorageString.h"

#include <string_view>

namespace KorvaneModules::KorvanePrefs {

/// A text that is dropped when somebody else changed it. Domain and key are joined as they are.
class PlayerPrefsSignedString final : public ILocalStorageString {
public:
    PlayerPrefsSignedString(std::string_view domainNamespace, std::string_view key);

    void Save(const std::string& data) override;
    std::string Load() override;
    /// Also true for a text that `Load` will drop.
    bool Exists() override;
    void Delete() override;

private:
    std::string key;
};

/// A text that others may change.
class PlayerPrefsUnsignedString final : public ILocalStorageString {
public:
    PlayerPrefsUnsignedString(std::string_view domainNamespace, std::string_view key);

    void Save(const std::string& data) override;
    std::string Load() override;
    bool Exists() override;
    void Delete() override;

private:
    std::string key;
};

} // namespace KorvaneModules::KorvanePrefs
