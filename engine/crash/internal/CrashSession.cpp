#include "engine/crash/internal/CrashSession.h"

#include "engine/device/DeviceFacts.h"
#include "engine/text/Guid.h"

#include <array>
#include <nlohmann/json.hpp>

namespace Engine {

namespace {

constexpr std::array SeverityNames = {"Info", "Warning", "Error"};

template <class Entry> void KeepLatest(std::deque<Entry>& entries, Entry entry)
{
    constexpr size_t MostEntries = 100;
    if (entries.size() == MostEntries)
        entries.pop_front();
    entries.push_back(std::move(entry));
}

} // namespace

void CrashSession::AddBreadcrumb(std::string breadcrumb)
{
    KeepLatest(breadcrumbs, std::move(breadcrumb));
}

void CrashSession::AddMessage(Message message)
{
    KeepLatest(messages, std::move(message));
}

nlohmann::json CrashSession::ToJson() const
{
    const DeviceFacts& device = DeviceFacts::Current();
    nlohmann::json json = {{"appId", appId}, {"versionName", device.versionName}, {"versionCode", device.versionCode},
        {"model", device.model}, {"operatingSystem", device.operatingSystem}, {"userId", userId},
        {"properties", properties}, {"views", openViews}, {"breadcrumbs", breadcrumbs},
        {"messages", nlohmann::json::array()}};
    for (const Message& message : messages) {
        nlohmann::json& entry = json["messages"].emplace_back();
        entry = {{"text", message.text}, {"severity", SeverityNames.at(static_cast<size_t>(message.severity))}};
        if (message.properties)
            entry["properties"] = *message.properties;
    }
    if (exception)
        json["exception"] = {{"message", exception->message}, {"stack", exception->stack}};
    return json;
}

CrashReport ToCrashReport(nlohmann::json contents)
{
    const std::string id = Guid::New();
    contents["id"] = id;
    return {id, ToOneLine(contents)};
}

std::string ToOneLine(const nlohmann::json& document)
{
    return document.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

} // namespace Engine
