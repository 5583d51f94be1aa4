/*
 * Keeps providers under unique names, and connects two of them to the quitting signal and the
 * native bridge.
 */
#include "analytics/crash/internal/CrashAttachmentDataProviders.h"

#include "engine/Application.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::CrashReporting {

void CrashAttachmentDataProviderRegistry::Register(Ref<ICrashAttachmentDataProvider> provider)
{
    const std::string name = provider->GetName();
    // Compared by exact, case-sensitive name with the known providers. A refusal leaves the list
    // as it was.
    if (std::ranges::any_of(providers, [&name](const auto& known) { return known->GetName() == name; }))
        throw std::invalid_argument("Attachment with name " + name + " is already registered");
    providers.push_back(std::move(provider));
}

// The callback holds `this`, so the object has to stay at one address while `quitting` is
// subscribed.
IsShuttingDownAttachmentDataProvider::IsShuttingDownAttachmentDataProvider()
    : quitting(Engine::Application::Quitting().Subscribe([this] { isShuttingDown = true; }))
{
}

PlayerPrefsAttachmentDataProvider::PlayerPrefsAttachmentDataProvider(Ref<INativeBridge> bridge)
    : bridge(std::move(bridge))
{
}

} // namespace KorvaneModules::CrashReporting
