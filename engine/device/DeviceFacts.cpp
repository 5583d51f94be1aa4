#include "engine/device/DeviceFacts.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <limits>
#include <nlohmann/json.hpp>
#include <optional>
#include <utility>

namespace Engine {

namespace {

constexpr std::pair<std::string_view, DeviceClass> Classes[] = {{"Unknown", DeviceClass::Unknown},
    {"Handheld", DeviceClass::Handheld}, {"Console", DeviceClass::Console}, {"Desktop", DeviceClass::Desktop}};

constexpr std::pair<std::string_view, std::string DeviceFacts::*> Texts[] = {{"model", &DeviceFacts::model},
    {"operatingSystem", &DeviceFacts::operatingSystem}, {"installer", &DeviceFacts::installerName},
    {"manufacturer", &DeviceFacts::manufacturer}, {"device", &DeviceFacts::device}, {"locale", &DeviceFacts::locale},
    {"timeZone", &DeviceFacts::timeZone}, {"advertisingId", &DeviceFacts::advertisingId},
    {"packageName", &DeviceFacts::packageName}, {"versionName", &DeviceFacts::versionName}};

std::optional<DeviceClass> FindClass(std::string_view name)
{
    for (const auto& [known, deviceClass] : Classes) {
        if (known == name)
            return deviceClass;
    }
    return std::nullopt;
}

DeviceFacts& TheFacts()
{
    static auto* const facts = new DeviceFacts; // Threads may ask while the process ends.
    return *facts;
}

/// Takes over one value of the file; false when it is of another kind.
bool TakeOver(DeviceFacts& facts, const std::string& name, const nlohmann::json& value)
{
    if (name == "canVibrate" && value.is_boolean()) {
        facts.canVibrate = value.get<bool>();
        return true;
    }
    if (name == "versionCode" && value.is_number_integer() && value >= 0
        && value <= std::numeric_limits<int32_t>::max()) {
        facts.versionCode = value.get<int32_t>();
        return true;
    }
    if (!value.is_string())
        return false;
    const auto& text = value.get_ref<const std::string&>();
    for (const auto& [known, fact] : Texts) {
        if (known == name) {
            facts.*fact = text;
            return true;
        }
    }
    if (const auto deviceClass = FindClass(text); name == "class" && deviceClass) {
        facts.deviceClass = *deviceClass;
    } else if (const auto language = FindSystemLanguage(text); name == "language" && language) {
        facts.language = *language;
    } else {
        return false;
    }
    return true;
}

} // namespace

const DeviceFacts& DeviceFacts::Current()
{
    return TheFacts();
}

void DeviceFacts::Set(DeviceFacts facts)
{
    TheFacts() = std::move(facts);
}

DeviceFacts DeviceFacts::Read(const std::string& path)
{
    DeviceFacts facts;
    if (!Files::Exists(path))
        return facts;
    try {
        const auto content = nlohmann::json::parse(Files::ReadText(path), nullptr, true, true);
        for (const auto& [name, value] : content.items()) {
            if (!TakeOver(facts, name, value))
                Log::Error("{}: \"{}\" is no value that a device can have", path, name);
        }
    } catch (const std::exception& error) {
        Log::Error("{}: {}", path, error.what());
    }
    return facts;
}

void DeviceFacts::Restart()
{
    Set(Read(Paths::Combine(Paths::Parent(Folders::SettingsFile()), "device.json")));
}

} // namespace Engine
