#include "engine/math/Vector3.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeDescription.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <benchmark/benchmark.h>
#include <string>

namespace {

using namespace Engine;

template <int Number> class Part final : public Component {
public:
    Vector3 offset;
    float speed = 1.0f;
    std::string sound;
    Handle<SceneObject> target;

    static void Describe(TypeDescription<Part>& type)
    {
        type.template Is<Component>();
        type.template Stored<&Part::offset>("offset");
        type.template Stored<&Part::speed>("speed");
        type.template Stored<&Part::sound>("sound");
        type.template Stored<&Part::target>("target");
    }
};

/// Ten objects with three components each.
void CopyTemplate(benchmark::State& state)
{
    static const bool registered = [] {
        Types::AddModule("com.vudaradidave.Benchmarks").Add<Part<0>, Part<1>, Part<2>>();
        return true;
    }();
    benchmark::DoNotOptimize(registered);

    TestHost host;
    const Ref<SceneObject> source = Scene::CreateTemplate("Prop");
    const auto furnish = [&](SceneObject& object) {
        object.AddComponent<Part<0>>().target = *source;
        object.AddComponent<Part<1>>().sound = "Pop";
        object.AddComponent<Part<2>>().speed = 2.0f;
    };
    furnish(*source);
    for (int i = 1; i < 10; ++i)
        furnish(Scene::CreateInTemplate("Part", *source));

    int living = 0;
    for (auto _ : state) {
        benchmark::DoNotOptimize(&Scene::Copy(source));
        if (++living < 256)
            continue;
        state.PauseTiming();
        while (!Scene::Current().Roots().empty()) {
            for (const auto& root : Scene::Current().Roots())
                Scene::Destroy(*root);
            host.Step();
        }
        living = 0;
        state.ResumeTiming();
    }
}
BENCHMARK(CopyTemplate)->Unit(benchmark::kMicrosecond);

} // namespace
