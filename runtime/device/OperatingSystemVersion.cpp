#include "runtime/device/OperatingSystemVersion.h"

#include "engine/device/DeviceFacts.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <fmt/format.h>
#include <regex>

namespace KorvaneModules::SystemInfoHelperModule {

namespace {

constexpr Version DefaultVersion{0, 0, 1};

/// Null for a platform whose description isn't known.
const char* PatternOf(IPlatform::Type platform)
{
    switch (platform) {
    case IPlatform::Type::IOS:
        return ".*OS ([0-9.]+)";
    case IPlatform::Type::Android:
        return ".*OS ([0-9.]+).* /.*";
    case IPlatform::Type::OSX:
        return ".*OS X ([0-9.]+)";
    case IPlatform::Type::Windows:
        return "^Windows ([0-9.]+)";
    case IPlatform::Type::Editor:
        break;
    }
    return nullptr;
}

/// None when a part is no number, as between two dots in a row.
std::optional<Version> Parse(const std::string& numbers)
{
    std::vector<std::string> parts = Engine::Text::Split(numbers, '.');
    parts.resize(3, "0");
    const auto major = Engine::NumberText::ParseInt32(parts[0]);
    const auto minor = Engine::NumberText::ParseInt32(parts[1]);
    const auto build = Engine::NumberText::ParseInt32(parts[2]);
    return major && minor && build ? std::optional(Version{*major, *minor, *build}) : std::nullopt;
}

} // namespace

std::string Version::ToString() const
{
    return fmt::format("{}.{}.{}", Major, Minor, Build);
}

std::string EngineSystemInfo::OperatingSystem() const
{
    return Engine::DeviceFacts::Current().operatingSystem;
}

OperatingSystemVersion::OperatingSystemVersion(
    Engine::Ref<IPlatform> platform, Engine::Ref<IEngineSystemInfo> engineSystemInfo)
    : platform(std::move(platform))
    , engineSystemInfo(std::move(engineSystemInfo))
{
}

Version OperatingSystemVersion::Get()
try {
    const Engine::Lock lock(mutex);
    if (cachedVersion)
        return *cachedVersion;
    const char* const pattern = PatternOf(platform->GetPlatform());
    if (!pattern)
        return DefaultVersion;
    std::smatch match;
    const std::string description = engineSystemInfo->OperatingSystem();
    cachedVersion = std::regex_search(description, match, std::regex(pattern)) ? Parse(match[1]) : DefaultVersion;
    return cachedVersion.value_or(DefaultVersion);
} catch (const std::exception&) {
    return DefaultVersion; // The next call asks again.
}

} // namespace KorvaneModules::SystemInfoHelperModule
