/*
 * Compares a first load of a view file with a repeated one. Both benchmarks write a small JSON
 * file into a content folder below the test host's home and point the engine there before they
 * load. LoadView makes its engine forget between rounds, LoadAgain doesn't.
 */
#include "engine/math/Color.h"
#include "engine/math/Vector3.h"
#include "engine/resources/Resources.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

using namespace Engine;

namespace {

// Has a text, a number, a color and a reference, so that loading meets different kinds of fields.
class Panel final : public Component {
public:
    std::string text;
    float size = 1.0f;
    Color color;
    Handle<SceneObject> frame;

    static void Describe(TypeDescription<Panel>& type)
    {
        // These names are the keys in the JSON that LoadView writes.
        type.Is<Component>()
            .Stored<&Panel::text>("text")
            .Stored<&Panel::size>("size")
            .Stored<&Panel::color>("color")
            .Stored<&Panel::frame>("frame");
    }
};

/// A view of 100 objects with two components each, read from its file as at the start of the game.
void LoadView(benchmark::State& state)
{
    // The library may call this function more than once, but the type should be added once.
    if (!Types::Find(typeid(Panel)))
        Types::AddModule("com.vudaradidave.content-benchmarks").Add<Panel>();
    std::string children;
    for (int i = 0; i < 100; ++i) {
        // Row 0 has no comma in front. Doubled braces come out as single ones.
        children += fmt::format(R"({}{{"name": "Row {}", "position": [0, {}, 0], "components": [
            {{"type": "Panel", "text": "Row", "size": 2.5, "color": "FFB020", "frame": "#"}},
            {{"type": "Panel", "frame": "#Row {}"}}]}})",
            i ? ", " : "", i, i, i);
    }
    const TestHost host;
    const std::string content = host.Home() + "/content";
    Files::CreateFolder(content);
    Files::WriteText(content + "/View.json", R"({"kind": "template", "children": [)" + children + "]}");
    Folders::SetContent(content);
    for (auto _ : state) {
        // Without it, rounds after the first would measure what LoadAgain does.
        const Resources::FreshStart nothingIsLoaded;
        benchmark::DoNotOptimize(Resources::LoadAny("View"));
    }
}
BENCHMARK(LoadView)->Unit(benchmark::kMicrosecond);

/// What code that asks for the same file again and again pays.
void LoadAgain(benchmark::State& state)
{
    const TestHost host;
    const std::string content = host.Home() + "/content";
    Files::CreateFolder(content);
    Files::WriteText(content + "/View.json", R"({"kind": "template"})");
    Folders::SetContent(content);
    for (auto _ : state)
        benchmark::DoNotOptimize(Resources::Load<SceneObject>("View"));
}
BENCHMARK(LoadAgain);

} // namespace
