#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace KorvaneModules::DeviceUtils {

/// A version of the form "major.minor.patch". What is missing or no number counts as 0.
class VersionName {
public:
    explicit VersionName(std::string version);

    int32_t MajorVersion = 0;
    int32_t MinorVersion = 0;
    int32_t PatchVersion = 0;

    bool Equals(const VersionName& other) const { return Compare(other) == 0; }
    bool IsGreaterThan(const VersionName& other) const { return Compare(other) > 0; }
    bool IsGreaterThanOrEquals(const VersionName& other) const { return Compare(other) >= 0; }

    /// The text that it was made from.
    const std::string& GetRaw() const { return version; }
    std::string ToString() const;

    static int32_t ParseComponent(std::string_view component);

private:
    std::strong_ordering Compare(const VersionName& other) const;

    std::string version;
};

} // namespace KorvaneModules::DeviceUtils
