// Writes the definitions of all analytics events beside the programs; the build calls it.

#include "analytics/events/EventDefinitionGenerator.h"
#include "boot/GameTypes.h"
#include "engine/core/MainThread.h"
#include "engine/resources/Resources.h"
#include "runtime/types/AssembliesScanner.h"

#include <exception>
#include <fmt/format.h>

using namespace KorvaneModules;

// Whatever throws on the way ends with its message on stderr and exit code 1.
int main()
try {
    RegisterGameTypes();
    Engine::MainThread::Restart();
    // Nothing names this object again, but it has to have a name: a temporary would be gone before
    // the next line.
    const Engine::Resources resources;
    const auto buckets = KorvaneAnalyticsModule::GlobalStateBucketRepository::LoadFromDisk();
    const auto scanner = ReflectionUtilities::RuntimeAssembliesScannerFactory::Create();
    KorvaneAnalyticsModule::EventDefinitionGenerator::Generate(*scanner, *buckets)->WriteToDisk();
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}
