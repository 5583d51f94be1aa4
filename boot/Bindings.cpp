#include "analytics/crash/PlatformAlertViewText.h"
#include "assets/objects/SeededRandom.h"
#include "boot/Boot_DI.h"
#include "composition/DIContainer.h"
#include "composition/IDIConfiguration.h"
#include "level/databases/CustomClientMetaData.h"
#include "level/session/LevelContextExtractor.h"
#include "level/session/MainRetryLevels.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/PersistentPoolsSessionInitializer.h"
#include "presentation/canvas/ViewDependencyInjector.h"
#include "runtime/console/DebugConsole.h"
#include "runtime/tools/KorvaneDateTime.h"

using namespace KorvaneModules;

namespace {

Ref<CrashReporting::PlatformAlertViewText> UnexpectedErrorText()
{
    using CrashReporting::PlatformAlertViewText;
    return MakeRef<PlatformAlertViewText>([] { return PlatformAlertViewText::UnexpectedErrorTitle; },
        [] { return PlatformAlertViewText::UnexpectedErrorDescription; }, [] { return "Ok"; });
}

} // namespace

// Settings and small adapters, which the container hands out and doesn't build.
void Boot_DI::ConfigureDI(IDIConfiguration& configuration, DIContainer& container)
{
    const DI::ForClause all = configuration.ForAll();

    all.WhenInjecting<Random::IRandom>().UseObject(MakeRef<Random::SeededRandom>(0));
    all.WhenInjecting<LevelSessionRunner::ILevelContextExtractor>().UseObject(MakeRef<Client::LevelContextExtractor>());
    all.WhenInjecting<CrashReporting::PlatformAlertViewText>().UseObject(UnexpectedErrorText());
    all.WhenInjecting<ICameraFade>().UseObject(MakeRef<CameraFadeForDebugConsole>());
    all.WhenInjecting<PersistentObjectPooling::IPersistentPoolsSessionInitializer>().UseObject(
        MakeRef<Client::Quarlow::PersistentPoolsSessionInitializer>());
    all.WhenInjecting<Quarlow::IElementsDatabaseLoader>().UseObject(MakeRef<Client::Quarlow::ElementsDatabaseLoader>());
    all.WhenInjecting<IInput>().UseObject(MakeRef<DebugConsoleInputImplementation>());
    all.WhenInjecting<RuntimeTools::IKorvaneDateTime>().UseObject(MakeRef<RuntimeTools::KorvaneDateTime>());
    all.WhenInjecting<LevelAssetFramework::ILevelMetaDataExtractor>().UseObject(
        MakeRef<Client::LevelAssetDatabase::CustomMetaDataExtractor>());
    all.WhenInjecting<Client::Quarlow::IRetryLevel>().UseObject(retryLevel);
    configuration.For<Client::ViewDependencyInjector>().WhenInjecting<DI::IDIInstanceLocator>().UseObject(
        container.InstanceLocator());
}
