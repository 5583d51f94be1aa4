#include "tools/service/AnalyticsChecks.h"
#include "tools/service/Secrets.h"

#include <fmt/format.h>
#include <set>

namespace DevelopmentService {

namespace {

/// The names of parameters by their names on the wire, for each schema hash.
using Schemas = std::map<std::string, std::map<std::string, std::string>>;

/// From the definitions that the build has put beside the programs.
Schemas ReadSchemas()
{
    const std::filesystem::path file = std::filesystem::read_symlink("/proc/self/exe").parent_path()
        / "Assets/[KorvaneAnalytics]/Resources/KorvaneAnalytics/EventDefinitions.txt";
    Schemas schemas;
    if (!std::filesystem::exists(file))
        return schemas;
    const Json definitions = Service::ReadJson(file);
    for (const Json& definition : definitions.at("map")) {
        for (const char* list : {"parameters", "globalStateParams"}) {
            for (const Json& parameter : definition.value(list, Json::array()))
                schemas[definition.at("hash")][parameter.at("encodedName")] = parameter.at("parameterName");
        }
    }
    return schemas;
}

/// An event of another version keeps its names of the wire. The ids of device and install are shown by short names.
std::string LineOfEvent(const Json& event, const std::string& installId)
{
    static Schemas schemas = ReadSchemas();
    static const std::set<std::string> secrets = {"userId", "DeviceId", "LastUserId", "installId"};
    const auto& names = schemas[event.at("eventSchemaHash")];
    std::string line = event.at("eventName");
    for (const auto& [key, value] : event.items()) {
        if (key == "eventName" || key == "eventSchemaHash")
            continue;
        const std::string name = names.contains(key) ? names.at(key) : key;
        const bool isSecret = value.is_string() && secrets.contains(name);
        line += fmt::format(" {}={}", name, isSecret ? DeviceName(value.get<std::string>()) : ToText(value));
    }
    return line + " under " + (installId == "UNKNOWN" ? installId : DeviceName(installId));
}

} // namespace

void AddCollector(Service& service)
{
    RouteToCollectors(service, "/collect/v6/", [](Exchange& exchange, const Json& body) {
        for (const Json& event : body.at("eventList"))
            exchange.notes.push_back(LineOfEvent(event, exchange.Header("x-korvane-install-id")));
    });
}

} // namespace DevelopmentService
