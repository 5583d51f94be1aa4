/*
 * Defines the registry of attachment parts and two providers for it. Both answer `GetData` from
 * the present state rather than from a stored text, so a part shows the moment it was asked for.
 */
#pragma once

#include "analytics/crash/ICrashAttachmentDataProvider.h"
#include "analytics/crash/internal/NativeBridge.h"

namespace KorvaneModules::CrashReporting {

class CrashAttachmentDataProviderRegistry final : public ICrashAttachmentDataProviderRegistry {
public:
    void Register(Ref<ICrashAttachmentDataProvider> provider) override;
    // Refers to the list itself, and a later `Register` may invalidate iterators into it;
    // `CrashAttachmentsGenerator` takes a copy before it loops.
    const Providers& GetAll() const override { return providers; }

private:
    Providers providers;
};

/// "True" once the application has begun to quit.
class IsShuttingDownAttachmentDataProvider final : public ICrashAttachmentDataProvider {
public:
    IsShuttingDownAttachmentDataProvider();

    std::string GetName() const override { return "IsShuttingDown"; }
    std::string GetData() override { return isShuttingDown ? "True" : "False"; }

private:
    // Declared before `quitting`, so it is false before the callback can run and outlives the
    // subscription.
    bool isShuttingDown = false;
    Subscription quitting;
};

class PlayerPrefsAttachmentDataProvider final : public ICrashAttachmentDataProvider {
public:
    explicit PlayerPrefsAttachmentDataProvider(Ref<INativeBridge> bridge);

    std::string GetName() const override { return "PlayerPrefs"; }
    std::string GetData() override { return bridge->GetPreferencesAsJson(); }

private:
    const Ref<INativeBridge> bridge;
};

} // namespace KorvaneModules::CrashReporting
