/*
 * Runs the game's own wiring with neither window nor sound, and turns what a recorder saw into a
 * printed report. RecordedBoot swaps in the recorder while the container is configured, and
 * ReportOnSystems then builds everything in one call and reads the tree, the counts and the time
 * back from the container. A fault in the wiring doesn't lose the report: it is kept as text,
 * printed last, and decides the exit code.
 */
#include "tools/inspect/SystemsReport.h"

#include "boot/Boot_DI.h"
#include "boot/EntrySystems.h"
#include "boot/ThrowawayState.h"
#include "composition/DIContainer.h"
#include "composition/DIReporter.h"
#include "composition/DebugDataBuilder.h"
#include "engine/Application.h"
#include "engine/scene/Scene.h"

#include <fmt/format.h>

using namespace KorvaneModules::DI;

namespace {

/// Builds the systems with a recorder on, when it is told to, and nothing else.
class RecordedBoot final : public Boot_DI {
public:
    using Boot_DI::BuildSystems;

    // Building is left to ReportOnSystems, which calls BuildSystems itself and so can catch what
    // that throws.
    void Created() override { InitializeCrashReporter(); }

protected:
    void ConfigureDI(IDIConfiguration& configuration, DIContainer& diContainer) override
    {
        // The recorder has to be in place before the base class configures the container, or that
        // part would go unrecorded.
        diContainer.SetDebugData(Engine::MakeRef<DebugDataBuilder>(diContainer));
        Boot_DI::ConfigureDI(configuration, diContainer);
    }
};

} // namespace

int ReportOnSystems()
{
    const ThrowawayState state(ThrowawayState::Content::CopyOfPlayers);
    const Engine::Application application({.display = Engine::ApplicationSettings::Display::None, .withSound = false});
    RecordedBoot& boot = Engine::Scene::Create("Boot").AddComponent<RecordedBoot>();
    std::string faults;
    try {
        boot.BuildSystems();
    } catch (const std::exception& error) {
        // Without a container there is no tree to print, so the error goes on to the caller.
        if (!boot.Container())
            throw;
        faults = error.what(); // The tree shows how far it came.
    }

    const DIContainer& container = *boot.Container();
    fmt::print("{}\n{} entry systems, {} built in all, in {:.1f} ms\n",
        DIReporter::PrintDependencyTree(*container.DebugData()), EntrySystems().size(),
        container.InstanceLocator()->Count(), container.DebugData()->Root()->resolveTime);
    const std::string remaining = DIReporter::PrintListOfRemainingSystemBuildersNotBooted(container);
    if (!remaining.empty())
        fmt::print("\nNot built:{}\n", remaining);
    if (!faults.empty())
        fmt::print(stderr, "\n{}\n", faults);
    return faults.empty() ? 0 : 1;
}
