/*
 * Packs a database of a thousand levels into a bundle once, then times how long loading it takes
 * and finally weighs what a loaded one holds in memory. The levels share the data of one real
 * level and differ in name.
 */
#include "engine/resources/AssetBundleWriter.h"
#include "engine/storage/Folders.h"
#include "engine/testing/TestHost.h"
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/LevelDatabaseBundle.h"
#include "level/databases/LevelFiles.h"
#include "level/databases/QuarlowLevel.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

namespace {

/// What a database of a thousand levels adds to the start.
void OpenThousandLevels(benchmark::State& state)
{
    using namespace KorvaneModules::LevelAssetFramework;
    using namespace KorvaneModules::Quarlow;
    const Engine::TestHost host;
    const std::string json = LevelFiles::Load(LevelFiles::Names().front())->levelDataJSON;
    MainLevelAssetDatabaseWithSources sources;
    while (sources.NumAvailable() < 1000) {
        const auto level = Engine::MakeRef<QuarlowLevel>();
        // The number so far serves as name, so the added levels don't clash.
        level->SetName(std::to_string(sources.NumAvailable()));
        level->levelDataJSON = json;
        sources.mainLevels.emplace_back(level);
    }
    // Set before the bundle's path is asked for, so that writing and loading use the test's own
    // folder.
    Engine::Folders::SetStreaming(host.Home());
    LevelDatabaseBundle::Pack(sources, 1, Client::LevelAssetDatabase::CustomMetaDataExtractor())
        .Write(LevelDatabaseBundle::EmbeddedPath(MainLevelDatabaseInfo()));

    for (auto _ : state)
        benchmark::DoNotOptimize(LevelDatabaseBundle::LoadEmbedded(MainLevelDatabaseInfo()));
    const size_t before = mallinfo2().uordblks;
    // Held by name so that it is still in memory at the second reading.
    const auto held = LevelDatabaseBundle::LoadEmbedded(MainLevelDatabaseInfo());
    state.counters["MB"] = static_cast<double>(mallinfo2().uordblks - before) / 1e6;
}
BENCHMARK(OpenThousandLevels)->Unit(benchmark::kMillisecond)->Iterations(20);

} // namespace
