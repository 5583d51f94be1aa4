/*
 * Turns a dotted text into three numbers and compares versions by these alone, so "1.2" equals
 * "1.2.0" though their raw texts differ.
 */
#include "runtime/device/VersionName.h"

#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <fmt/format.h>
#include <tuple>

namespace KorvaneModules::DeviceUtils {

VersionName::VersionName(std::string version)
    : version(std::move(version))
{
    // Reads the member, as the parameter of the same name has been moved from.
    std::vector<std::string> parts = Engine::Text::Split(this->version, '.');
    parts.resize(3);
    MajorVersion = ParseComponent(parts[0]);
    MinorVersion = ParseComponent(parts[1]);
    PatchVersion = ParseComponent(parts[2]);
}

std::string VersionName::ToString() const
{
    return fmt::format("{}.{}.{}", MajorVersion, MinorVersion, PatchVersion);
}

int32_t VersionName::ParseComponent(std::string_view component)
{
    return Engine::NumberText::ParseInt32(component).value_or(0);
}

std::strong_ordering VersionName::Compare(const VersionName& other) const
{
    // The first difference decides, so 1.10.0 is greater than 1.9.9.
    return std::tie(MajorVersion, MinorVersion, PatchVersion)
        <=> std::tie(other.MajorVersion, other.MinorVersion, other.PatchVersion);
}

} // namespace KorvaneModules::DeviceUtils
