#include "boot/AnalyticsTools.h"

#include "analytics/profiling/FPSOverlay.h"
#include "analytics/profiling/LiveProfilingSystemBuilder.h"
#include "analytics/state/EventViewController.h"
#include "assets/loading/ISystemContentLoader.h"
#include "composition/IDIResolver.h"
#include "fibers/FiberPool.h"
#include "presentation/screens/DeveloperCanvas.h"

#include <cstdio>
#include <string>

namespace {

AnalyticsSwitches analyticsSwitches;

void PrintEvent(const KorvaneModules::KorvaneAnalyticsModule::Event& event)
{
    const std::string line = event.ToString() + "\n";
    std::fwrite(line.data(), 1, line.size(), stdout); // Without a reader it is lost, and nothing else.
    std::fflush(stdout); // or a game that is killed would take lines with it
}

Fibers::Routine LoadContent(Engine::Ref<KorvaneModules::SystemContentLoader::ISystemContentLoader> loader)
{
    co_yield loader->Run();
}

void Profile(KorvaneModules::DI::IDIResolver& resolver)
{
    using namespace KorvaneModules;
    resolver.Resolve<LiveProfiling::LiveProfilingSystemBuilder>()->Enabler().ForceEnable = true;
    // It is what marks samples, and the game itself never runs it.
    FiberCtrl::Pool().Run(LoadContent(resolver.Resolve<SystemContentLoader::ISystemContentLoader>()));
}

void ShowOverlay(const Engine::Ref<KorvaneModules::AssetBundles::IDownloadStatsTracker>& downloads)
{
    using KorvaneModules::LiveProfiling::FPSOverlay;
    FPSOverlay::showFramesBelowTarget = FPSOverlay::showManagedMemory = true;
    FPSOverlay::showActiveDownloads = FPSOverlay::showTotalDownloads = true;
    FPSOverlay::Instance().InjectDependencies(downloads);
    FPSOverlay::Instance().Toggle();
}

} // namespace

void AnalyticsTools::SetSwitches(const AnalyticsSwitches& value)
{
    analyticsSwitches = value;
}

const AnalyticsSwitches& AnalyticsTools::Switches()
{
    return analyticsSwitches;
}

AnalyticsTools::AnalyticsTools(KorvaneModules::DI::IDIResolver& resolver)
{
    using namespace KorvaneModules;
    const auto analytics = resolver.Resolve<Analytics::Interfaces::IAnalytics>();
    if (!analytics) // The batch has the error, and names it at its end.
        return;

    if (Switches().printsEvents)
        printing = analytics->EventLogged().Subscribe(PrintEvent);
    if (Switches().profiles)
        Profile(resolver);
    if (Switches().showsEventViewer) {
        SceneObject& canvas = CanvasViewPresentation::DeveloperCanvas::Create("EventViewer").GetSceneObject();
        viewer = MakeRef<KorvaneAnalyticsModule::EventViewController>(
            MakeRef<KorvaneAnalyticsModule::EventView>(canvas), analytics);
        viewer->Show();
    }
    if (Switches().showsOverlay)
        ShowOverlay(resolver.Resolve<KorvaneModules::AssetBundles::IDownloadStatsTracker>());
}
