#include "engine/device/AttributionSdk.h"

#include "engine/core/Log.h"
#include "engine/core/MainThread.h"
#include "engine/device/TrackingPrompt.h"
#include "engine/net/Network.h"
#include "engine/net/WebAddress.h"
#include "engine/scene/Scene.h"
#include "engine/text/Hashes.h"
#include "engine/text/NumberText.h"

#include <stdexcept>

namespace Engine {

namespace {

constexpr double ReportTimeout = 30.0; // seconds

/// Empty where nobody stands in.
std::string AttributionAddress()
{
    return QUARLOW_DEVELOPMENT ? Network::Locate("", "/attribution/") : "";
}

} // namespace

AttributionSdk& AttributionSdk::Instance()
{
    static Handle<AttributionSdk> instance;
    if (!instance)
        instance = Scene::Create("AttributionSdk").AddComponent<AttributionSdk>();
    return *instance;
}

void AttributionSdk::Initialize(std::string key, const std::string& appId, const SceneObject& listener)
{
    devKey = std::move(key);
    listenerName = listener.Name();
    startValues = {{"app", appId}};
}

void AttributionSdk::SetCustomerUserId(const std::string& id)
{
    startValues.emplace_back("customer", id);
}

void AttributionSdk::SetConsentData(Consent consent)
{
    startValues.emplace_back("gdpr", fmt::to_string(consent.isGdprUser));
    startValues.emplace_back("dataUsage", fmt::to_string(consent.hasDataUsageConsent));
    startValues.emplace_back("adsPersonalization", fmt::to_string(consent.hasAdsPersonalizationConsent));
}

void AttributionSdk::SetCollectAndroidId(bool collects)
{
    startValues.emplace_back("collectsAndroidId", fmt::to_string(collects));
}

void AttributionSdk::StartSdk()
{
    if (listenerName.empty())
        throw std::logic_error("The attribution SDK is started before it is initialised");
    sinceStart.emplace();
    Queue({"start", startValues}, true);
}

void AttributionSdk::SendEvent(const std::string& name, const Values& values)
{
    Queue({"event/" + WebAddress::Escape(name), values});
}

void AttributionSdk::LogAdRevenue(const AdRevenue& adRevenue, const Values& additionalParameters)
{
    Values values = {
        {"network", adRevenue.monetizationNetwork},
        {"mediation", adRevenue.mediationNetwork == MediationNetwork::DirectMonetization ? "direct" : "platform"},
        {CurrencyKey, adRevenue.currencyCode},
        {RevenueKey, NumberText::Shortest(adRevenue.revenue)},
    };
    values.insert(values.end(), additionalParameters.begin(), additionalParameters.end());
    Queue({"ad-revenue", std::move(values)});
}

void AttributionSdk::HandleLink(const std::string& link) const
{
    Tell(WebAddress::Parse(link) ? AppOpenAttribution : AppOpenAttributionFailure, link);
}

void AttributionSdk::Update()
{
    if (request && (request->IsDone() || sinceSending.Seconds() > ReportTimeout)) {
        if (reports.front().kind == "start" && request->IsDone() && !request->Error())
            Tell(ConversionDataSuccess, request->Text());
        else if (reports.front().kind == "start")
            Tell(ConversionDataFail, request->Error().value_or("No answer"));
        request.reset();
        reports.pop_front();
    }
    if (!request && !reports.empty() && MaySend())
        Send(reports.front());
}

void AttributionSdk::Queue(Report report, bool isFirst)
{
    if (isDebug)
        Log::Plain("Attribution: {}", report.kind);
    if (!AttributionAddress().empty())
        reports.insert(isFirst && !request ? reports.begin() : reports.end(), std::move(report));
}

bool AttributionSdk::MaySend() const
{
    return sinceStart
        && (TrackingPrompt::Status() != TrackingPrompt::NotDetermined || sinceStart->Seconds() >= trackingPatience);
}

void AttributionSdk::Send(const Report& report)
{
    WebMessage message = WebMessage::PostOf(AttributionAddress() + report.kind, report.values);
    message.headers.emplace_back("x-attribution-signature", Hashes::Hmac(HashKind::Sha256, devKey, message.body));
    message.sizeLimit = WebMessage::LargestReceipt;
    request = std::make_unique<WebRequest>(std::move(message));
    request->Send();
    sinceSending.Restart();
}

void AttributionSdk::Tell(const char* message, std::string text) const
{
    MainThread::Post(
        [listener = listenerName, message, text = std::move(text)] { Scene::SendMessage(listener, message, &text); });
}

} // namespace Engine
