/*
 * Times JsonText against nlohmann-json, reading and writing one generated document. Document()
 * builds that text once and hands the same string to all four benchmarks, and SetRate turns its
 * size into a throughput, so the results can be compared directly.
 */
#include "runtime/json/JsonText.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>
#include <random>

namespace {

/// About 1 MB like the live configuration: modules with short keys, prices, counts, texts and flags.
const std::string& Document()
{
    static const std::string text = [] {
        std::mt19937 random(4);
        JsonTable document;
        document.Set("Version", 1017);
        for (int module = 0; module < 40; ++module) {
            JsonList items;
            for (int i = 0; i < 110; ++i) {
                // Braced lists are evaluated from left to right, so with the fixed seed the draws
                // come in the same order and the text doesn't change between runs. A draw of 1234
                // for the price becomes 12.34, while the weights lie between 0 and 1 and have long
                // fractions.
                items.push_back(JsonTable{
                    {"id", "com.korvane.quarlow.item_" + std::to_string(random() % 10'000)},
                    {"amount", random() % 5'000},
                    {"price", static_cast<double>(random() % 10'000) / 100.0},
                    {"weight", static_cast<double>(random()) / 4294967296.0},
                    {"enabled", random() % 2 == 0},
                    {"title", random() % 4 ? "Pile of coins" : "Caf\u00e9 \"Hole\"\n"},
                    {"rewards", JsonList{JsonTable{{"type", "Coin"}, {"count", 5}}, JsonTable{{"type", "Life"}}}},
                    {"colour", "FF8000FF"},
                });
            }
            document.Set("Module" + std::to_string(module),
                JsonTable{{"isActive", true}, {"levels", JsonList{1, 5, 10, 50}}, {"items", std::move(items)}});
        }
        return toJson(document);
    }();
    return text;
}

void SetRate(benchmark::State& state)
{
    // The library wants the total of all iterations, so this comes after the loop. Writers are
    // rated by the size of the source text too, not by what they put out.
    state.SetBytesProcessed(state.iterations() * static_cast<int64_t>(Document().size()));
}

void JsonRead(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(JsonText::Read(Document()));
    SetRate(state);
}

void JsonReadByLibrary(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(nlohmann::json::parse(Document()));
    SetRate(state);
}

void JsonWrite(benchmark::State& state)
{
    // Read before the loop, so that only writing is timed.
    const JsonValue document = JsonText::Read(Document());
    for (auto _ : state)
        benchmark::DoNotOptimize(JsonText::Write(document));
    SetRate(state);
}

void JsonWriteByLibrary(benchmark::State& state)
{
    const nlohmann::json document = nlohmann::json::parse(Document());
    // An indent of -1 gives one line without spaces, and `true` escapes all that isn't ASCII.
    for (auto _ : state)
        benchmark::DoNotOptimize(document.dump(-1, ' ', true));
    SetRate(state);
}

BENCHMARK(JsonRead)->Unit(benchmark::kMillisecond);
BENCHMARK(JsonReadByLibrary)->Unit(benchmark::kMillisecond);
BENCHMARK(JsonWrite)->Unit(benchmark::kMillisecond);
BENCHMARK(JsonWriteByLibrary)->Unit(benchmark::kMillisecond);

} // namespace
