/*
 * Starts crash reporting in two steps around one static `PreBootState`. `PreBootBuild` makes that
 * state, which starts the SDK, listens for exceptions and opens the attachment folder. `Build`
 * later configures the same reporter with the system info, gives the attachment service an
 * uploader and returns a `System` that shares the state's objects. Both `Build` and `GetCrashSdk`
 * reach the state through `PreBoot`, which throws when there is none. The state goes after the
 * scene, while the crash flag stays.
 */
#include "analytics/crash/CrashSdkSystemBuilder.h"

#include "analytics/crash/internal/CrashAttachmentDataProviders.h"
#include "analytics/crash/internal/CrashAttachmentsService.h"
#include "analytics/crash/internal/CrashAttachmentsUploading.h"
#include "analytics/crash/internal/CrashRepository.h"
#include "analytics/crash/internal/CrashSdkCrashReporter.h"
#include "analytics/crash/internal/CrashSdkLifecycleHandler.h"
#include "analytics/crash/internal/CrashSdkWrapper.h"
#include "analytics/crash/internal/CrashedLastSession.h"
#include "analytics/crash/internal/ScriptExceptionObserver.h"
#include "analytics/crash/internal/UnhandledExceptionController.h"
#include "engine/EndHooks.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/types/TypeDescription.h"
#include "runtime/constants/Constants.h"
#include "runtime/preferences/PlayerPrefsStrings.h"

#include <memory>
#include <stdexcept>

namespace KorvaneModules::CrashSdk {

using namespace CrashAttachments;
using namespace CrashReporting;

namespace {

// Not part of `PreBootState`, which is gone after the scene; `HasCrashed` has to answer even then.
bool hasCrashed = false;

// Initializes the repository before handing it on, as the reporter and `CrashedLastSession` share
// this one object.
Ref<CrashRepository> RotateCrashFlags()
{
    using namespace KorvanePrefs;
    const auto repository = MakeRef<CrashRepository>(MakeRef<LocalStorageJSONObject<StorageContainer>>(
        MakeRef<PlayerPrefsSignedString>("CrashSdk", "CrashRepository")));
    repository->Initialize();
    return repository;
}

Ref<CrashSdkCrashReporter> StartReporter(Ref<ICrashSdk> sdk, Ref<CrashRepository> repository, const std::string& appId)
{
    const auto reporter = MakeRef<CrashSdkCrashReporter>(std::move(sdk), std::move(repository));
    reporter->InitializeSDK(appId);
    return reporter;
}

// The two names differ, as `Register` refuses a name it already has. More providers can join
// through `System`: the generator asks the registry anew each time it serializes.
Ref<ICrashAttachmentDataProviderRegistry> RegisterProviders()
{
    const auto registry = MakeRef<CrashAttachmentDataProviderRegistry>();
    registry->Register(MakeRef<IsShuttingDownAttachmentDataProvider>());
    registry->Register(MakeRef<PlayerPrefsAttachmentDataProvider>(NativeBridgeFactory::CreateNativeBridge()));
    return registry;
}

Ref<ICrashAttachmentsStorage> OpenAttachmentFolder()
{
    const LocalStorageObjectFactory folder(Engine::Paths::Combine(Engine::Folders::Persistent(), "CrashAttachments"));
    folder.Initialize();
    return MakeRef<CrashAttachmentsStorage>(folder);
}

/// What the first stage makes. The order of the members is that of the start, and of hearing of an exception.
struct PreBootState {
    // The list names only the members that need arguments, yet C++ initializes all of them in the
    // order of their declaration. So `crashSdk` and `crashRepository`, declared above
    // `crashReporter`, are ready when `StartReporter` takes them, and the attachment service is
    // ready for the exception controller. Moving a member above one it uses would hand over an
    // object that hasn't been constructed. `gameName` only goes into attachment URLs, `appId` only
    // to the reporter.
    PreBootState(PlatformAlertViewText alertText, const std::string& gameName, const std::string& appId)
        : crashReporter(StartReporter(crashSdk, crashRepository, appId))
        , crashAttachments(MakeRef<CrashAttachmentsService>(CrashAttachmentsGenerator(providerRegistry),
              crashAttachmentStorage, CrashAttachmentUrlFactory(Constants::CRASH_FILES_URL, gameName), crashSdk))
        // NOLINTNEXTLINE(bugprone-throw-keyword-missing): it only has the word in its name
        , unhandledExceptionController(
              scriptExceptionObserver, ApplicationQuitter(std::move(alertText)), crashAttachments, crashSdk)
    {
    }

    const Ref<CrashSdkWrapper> crashSdk = MakeRef<CrashSdkWrapper>();
    const Ref<CrashRepository> crashRepository = RotateCrashFlags();
    const Ref<CrashSdkCrashReporter> crashReporter;
    ScriptExceptionObserver scriptExceptionObserver;
    // Subscribed ahead of the controller below, so the flag is set before the reaction to an
    // exception can end the game.
    const Subscription exitCode =
        scriptExceptionObserver.ScriptException().Subscribe([](const auto&...) { hasCrashed = true; });
    CrashedLastSession crashedLastSession{scriptExceptionObserver, crashRepository};
    const Ref<ICrashAttachmentDataProviderRegistry> providerRegistry = RegisterProviders();
    const Ref<ICrashAttachmentsStorage> crashAttachmentStorage = OpenAttachmentFolder();
    const Ref<CrashAttachmentsService> crashAttachments;
    UnhandledExceptionController unhandledExceptionController;
    CrashSdkLifecycleHandler lifecycleHandler{scriptExceptionObserver, crashSdk};
};

std::unique_ptr<PreBootState> preBootState;

// Throws again once the scene has ended, because the hook in `PreBootBuild` empties the pointer.
PreBootState& PreBoot()
{
    if (!preBootState)
        throw std::logic_error("This method should only be called after PreBootBuild");
    return *preBootState;
}

} // namespace

void CrashSdkSystemBuilder::System::Describe(TypeDescription<System>& type)
{
    type.Is<Foundation::ISystem>()
        .Gives<&System::crashReporter>("crashReporter")
        .Gives<&System::crashAttachmentDataProviderRegistry>("crashAttachmentDataProviderRegistry")
        .Gives<&System::crashSdk>("crashSdk");
}

Ref<ICrashReporter> CrashSdkSystemBuilder::PreBootBuild(
    PlatformAlertViewText alertText, const std::string& gameName, const std::string& appId)
{
    // Cleared first, so that an exception heard while the new state starts isn't wiped out
    // afterwards.
    hasCrashed = false;
    preBootState = std::make_unique<PreBootState>(std::move(alertText), gameName, appId);
    Engine::EndHooks::AfterScene([] { preBootState.reset(); });
    return preBootState->crashReporter;
}

Ref<ICrashSdk> CrashSdkSystemBuilder::GetCrashSdk()
{
    return PreBoot().crashSdk;
}

bool CrashSdkSystemBuilder::HasCrashed()
{
    return hasCrashed;
}

CrashSdkSystemBuilder::CrashSdkSystemBuilder(Ref<SystemInfoHelperModule::ISystemInfo> systemInfo,
    Ref<CrashSdkInitializationData> initializationData, Ref<InstallIdentification::IInstallId> installId)
    : systemInfo(std::move(systemInfo))
    , initializationData(std::move(initializationData))
    , installId(std::move(installId))
{
}

Ref<Foundation::ISystem> CrashSdkSystemBuilder::Build()
{
    // Checked before `PreBoot`, so missing data is reported as `invalid_argument` even when the
    // first stage hasn't run. One empty string out of the three is enough to be refused.
    if (!initializationData || initializationData->IsEmpty())
        throw std::invalid_argument("CrashSdkInitializationData values cannot be empty");
    const PreBootState& preBoot = PreBoot();
    preBoot.crashReporter->Configure(*systemInfo);

    const auto uploader = MakeRef<CrashAttachmentsUploading>(preBoot.crashAttachmentStorage,
        HttpClientUploaderCommandFactory(*initializationData, ContextDataFactory(systemInfo, installId)));
    // Attachments already in the folder are sent now; the service then gets the same uploader for
    // those of this session.
    uploader->UploadStoredAttachments();
    preBoot.crashAttachments->SetCrashAttachmentsUploader(uploader);

    const auto system = MakeRef<System>();
    system->crashReporter = preBoot.crashReporter;
    system->crashAttachmentDataProviderRegistry = preBoot.providerRegistry;
    system->crashSdk = preBoot.crashSdk;
    return system;
}

void CrashSdkSystemBuilder::Describe(TypeDescription<CrashSdkSystemBuilder>& type)
{
    // The names follow the order of the constructor's parameters.
    type.Is<Foundation::ISystemBuilder>()
        .Built<SystemInfoHelperModule::ISystemInfo, CrashSdkInitializationData, InstallIdentification::IInstallId>(
            "systemInfo", "initializationData", "installId");
}

} // namespace KorvaneModules::CrashSdk
