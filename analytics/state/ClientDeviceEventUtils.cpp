/*
 * Turns what the engine knows of the device into the short codes that analytics events carry. Each
 * method reads the current facts anew and keeps nothing, so they can be called in any order. A
 * device class, system or language that isn't recognised gets a fallback, "UNKNOWN" or "en".
 */
#include "analytics/state/ClientDeviceEventUtils.h"

#include "engine/core/Clock.h"
#include "engine/device/DeviceFacts.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"
#include "runtime/device/SystemInfoHelper.h"

#include <array>

namespace KorvaneModules::KorvaneAnalyticsModule {

using Engine::DeviceFacts;

std::string ClientDeviceEventUtils::GetDeviceType()
{
    switch (DeviceFacts::Current().deviceClass) {
    case Engine::DeviceClass::Handheld:
        return SystemInfoHelper::IsTablet() ? "TABLET" : "MOBILE_PHONE";
    case Engine::DeviceClass::Console:
        return "CONSOLE";
    case Engine::DeviceClass::Desktop:
        return "PC";
    default:
        return "UNKNOWN";
    }
}

std::string ClientDeviceEventUtils::GetOperatingSystem()
{
    // Upper case makes the tests below independent of spelling: "iPhone" is found as IPHONE. The
    // first match wins, so their order counts.
    const std::string system = Engine::Text::ToUpper(DeviceFacts::Current().operatingSystem);
    const auto has = [&system](const char* word) { return system.find(word) != std::string::npos; };
    if (has("WINDOWS"))
        return "WINDOWS";
    if (has("OSX") || has("MAC"))
        return "OSX";
    if (has("IOS") || has("IPHONE") || has("IPAD"))
        return "IOS";
    if (has("LINUX"))
        return "LINUX";
    if (has("ANDROID")) {
        const bool isFire = Engine::Text::ToUpper(DeviceFacts::Current().model).find("AMAZON") != std::string::npos;
        return isFire ? "FIREOS" : "ANDROID";
    }
    return has("BLACKBERRY") ? "BLACKBERRY" : "UNKNOWN";
}

std::string ClientDeviceEventUtils::GetTimezoneOffset()
{
    // Whole hours, cut towards zero: 5 hours 30 minutes ahead gives 5, and 30 minutes behind gives
    // 0 and so a plus sign.
    const int64_t hours = Engine::Clock::LocalOffsetTicks() / (Engine::Clock::TicksPerSecond * 60 * 60);
    return (hours >= 0 ? "+" : "") + Engine::NumberText::Padded(hours, 2);
}

std::string ClientDeviceEventUtils::GetDeviceLanguageCode()
{
    // In the order of `SystemLanguage`.
    static constexpr std::array Codes = {"af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo",
        "fi", "fr", "de", "el", "he", "hu", "is", "id", "it", "ja", "ko", "lv", "lt", "nn", "pl", "pt", "ro", "ru",
        "sr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh"};
    // A negative value turns into a very large size_t, so the one test below catches it as well as
    // a value past the end of the table.
    const auto language = static_cast<size_t>(DeviceFacts::Current().language);
    return language < Codes.size() ? Codes.at(language) : "en";
}

} // namespace KorvaneModules::KorvaneAnalyticsModule
