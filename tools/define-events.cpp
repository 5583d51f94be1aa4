// Writes the definitions of all analytics events beside the programs; the build calls it.

#include "analytics/events/EventDefinitionGenerator.h"
#include "boot/GameTypes.h"
#include "runtime/types/AssembliesScanner.h"

#include <exception>
#include <fmt/format.h>

using namespace KorvaneModules;

int main()
try {
    RegisterGameTypes();
    const auto scanner = ReflectionUtilities::RuntimeAssembliesScannerFactory::Create();
    KorvaneAnalyticsModule::EventDefinitionGenerator::Generate(*scanner)->WriteToDisk();
    return 0;
} catch (const std::exception& error) {
    fmt::print(stderr, "{}\n", error.what());
    return 1;
}
