#include "tools/service/Secrets.h"
#include "tools/service/Service.h"

#include <fmt/format.h>

namespace DevelopmentService {

/// The start, the events and the ad revenue of the attribution SDK's stand-in: the path says which, a form the rest.
void AddAttribution(Service& service)
{
    service.Route("POST", "/attribution/", [&service](Exchange& exchange) {
        const std::string signature = ToHex(Hmac("SHA256", service.Setting("ATTRIBUTION_DEV_KEY"), exchange.body));
        if (exchange.Header("x-attribution-signature") != signature) {
            exchange.status = 401;
            exchange.notes.emplace_back("wrong signature");
            return;
        }
        std::string note;
        for (const auto& [key, value] : exchange.query) {
            if (key == "customer")
                exchange.deviceId = value;
            else
                note += fmt::format("{}{}={}", note.empty() ? "" : " ", key, value);
        }
        exchange.notes.push_back(note);
        exchange.answer = ToText({{"status", "Organic"}});
    });
}

} // namespace DevelopmentService
