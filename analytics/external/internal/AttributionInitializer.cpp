/*
 * Checks the attribution settings on construction and, on `Initialize`, starts the SDK with them.
 * A scene object is created first to receive the SDK's messages, because the start-up code hands
 * it to the SDK. From then on each message arrives at the listener component by name and ends up
 * in the log.
 */
#include "analytics/external/internal/AttributionInitializer.h"

#include "engine/core/Log.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"
#include "foundation/logging/Log.h"
#include "foundation/logging/NamedLogCategory.h"
#include "runtime/device/SystemInfoHelper.h"

namespace KorvaneModules::Attribution {

using Engine::AttributionSdk;

namespace {

constexpr double TrackingAnswerPatience = 300.0; // seconds

using AttributionCategory = KorvaneLogging::NamedLogCategory<"Attribution">;

} // namespace

// The null check comes first because the later ones read through `config`. Key and app id are
// trimmed just for the test, so a key of blanks counts as missing, and " id123" passes while "123"
// doesn't.
void AttributionConfigValidator::Validate(const Ref<AttributionConfig>& config, bool isStore)
{
    if (!config)
        throw AttributionConfigurationException("AttributionConfig cannot be null");
    if (Engine::Text::Trim(config->DevKey).empty())
        throw AttributionConfigurationException("DevKey is missing");
    if (Engine::Text::Trim(config->AppId).starts_with("id"))
        return;

    constexpr const char* WrongAppId = "AppId missing or missing prefix id";
    if (isStore)
        throw AttributionConfigurationException(WrongAppId);
    // After the warning the method returns normally, so the caller carries on with the wrong app
    // id.
    KorvaneLogging::Log::Warning(AttributionCategory(), [] { return WrongAppId; });
}

void AttributionConversionListener::OnConversionDataSuccess(const std::string& data)
{
    Engine::Log::Plain("{} {}", AttributionSdk::ConversionDataSuccess, data);
}

void AttributionConversionListener::OnConversionDataFail(const std::string& error)
{
    Engine::Log::Plain("{} {}", AttributionSdk::ConversionDataFail, error);
}

void AttributionConversionListener::OnAppOpenAttribution(const std::string& data)
{
    Engine::Log::Plain("{} {}", AttributionSdk::AppOpenAttribution, data);
}

void AttributionConversionListener::OnAppOpenAttributionFailure(const std::string& error)
{
    Engine::Log::Plain("{} {}", AttributionSdk::AppOpenAttributionFailure, error);
}

void AttributionConversionListener::Describe(TypeDescription<AttributionConversionListener>& type)
{
    using Self = AttributionConversionListener;
    // Ties each message name to its handler. The handlers log the same constants, so a log line
    // shows the name under which the message came in.
    type.Is<Component>()
        .Message<&Self::OnConversionDataSuccess>(AttributionSdk::ConversionDataSuccess)
        .Message<&Self::OnConversionDataFail>(AttributionSdk::ConversionDataFail)
        .Message<&Self::OnAppOpenAttribution>(AttributionSdk::AppOpenAttribution)
        .Message<&Self::OnAppOpenAttributionFailure>(AttributionSdk::AppOpenAttributionFailure);
}

AttributionInitializer::AttributionInitializer(Ref<AttributionConfig> config)
    : config(std::move(config))
{
    // `isStore` keeps its default of true, so a wrong app id throws here as well. The check reads
    // the member because the parameter has already been moved from.
    AttributionConfigValidator::Validate(this->config);
}

void AttributionInitializer::Initialize()
{
    CreateSdkListener();
    InitializeSDK();
}

void AttributionInitializer::CreateSdkListener()
{
    listener = Engine::Scene::Create("AttributionConversionListener");
    listener->AddComponent<AttributionConversionListener>();
    // Conversion answers can come after a scene change, so the receiver must outlive the scene it
    // was created in.
    listener->KeepAcrossScenes();
}

// Dereferences `listener`, so `CreateSdkListener` has to run before it. `StartSdk` stays last, so
// that debug mode, user id, consent and the wait of up to 300 seconds (five minutes) are set by
// then.
void AttributionInitializer::InitializeSDK() const
{
    AttributionSdk& sdk = AttributionSdk::Instance();
    sdk.SetIsDebug(config->IsDebug);
    sdk.Initialize(config->DevKey, config->AppId, *listener);
    sdk.SetCustomerUserId(SystemInfoHelper::DeviceID());
    sdk.WaitForTrackingAuthorization(TrackingAnswerPatience);
    sdk.SetConsentData({.isGdprUser = true, .hasDataUsageConsent = true, .hasAdsPersonalizationConsent = true});
    sdk.SetCollectAndroidId(true);
    sdk.StartSdk();
}

} // namespace KorvaneModules::Attribution
