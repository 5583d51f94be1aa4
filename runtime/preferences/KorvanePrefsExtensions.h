#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// What the preferences do with the secret of the build.
class KorvanePrefsExtensions {
public:
    /// The signature of a stored text; `salt` is the name of its entry.
    static std::string KorvanePlayerPrefsHash(std::string_view value, std::string_view salt);
    /// None: no entry is encrypted any more.
    static std::optional<std::vector<uint8_t>> KorvanePlayerPrefsCryptKeyHash(std::string_view value) { return {}; }
    /// Read once. Never log it.
    static const std::string& GetGameSecret();
};
