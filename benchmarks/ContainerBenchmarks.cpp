/*
 * Measures how the container's time grows with the number of systems. The templates make a web of
 * numbered types, Register adds them to the type registry, and each round resolves the first so
 * many of them in one batch from a new container.
 */
#include "composition/DIContainer.h"
#include "composition/ISystemComposer.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <benchmark/benchmark.h>
#include <utility>
#include <vector>

namespace {

using namespace KorvaneModules::DI;
using KorvaneModules::SystemComposition::ISystemComposer;

/// Needs three others, as the game's systems do on average.
template <int Number> class System final : public ISystemComposer {
public:
    // System<30> needs 15, 10 and 6. Division rounds down, so each chain ends at System<0>, which
    // needs nothing.
    System(const KorvaneModules::Ref<System<Number / 2>>&, const KorvaneModules::Ref<System<Number / 3>>&,
        const KorvaneModules::Ref<System<Number / 5>>&)
    {
    }
    static void Describe(KorvaneModules::TypeDescription<System>& type)
    {
        type.template Is<ISystemComposer>().template Built<System<Number / 2>, System<Number / 3>, System<Number / 5>>(
            "first", "second", "third");
    }
};
template <> class System<0> final : public ISystemComposer {
public:
    static void Describe(KorvaneModules::TypeDescription<System>& type) { type.Is<ISystemComposer>(); }
};

template <int... Numbers> std::vector<TypeId> Register(std::integer_sequence<int, Numbers...>)
{
    Types::AddModule("com.vudaradidave.container.benchmarks").Add<System<Numbers>...>();
    return {typeid(System<Numbers>)...};
}

/// Looks through the types and builds them all, in a time that grows in proportion.
void BuildSystems(benchmark::State& state)
{
    // Static, because this function runs for several sizes and the types should be registered
    // once.
    static const std::vector<TypeId> all = Register(std::make_integer_sequence<int, 201>());
    // One more for System<0>: 25 takes the numbers 0 to 25. Needs have smaller numbers, so none
    // falls outside the part taken.
    const std::vector<TypeId> types(all.begin(), all.begin() + state.range(0) + 1);
    for (auto _ : state) {
        DIContainer container(types);
        container.Resolver().BeginResolveBatch();
        for (const TypeId type : types)
            container.Resolver().Resolve(type);
        container.Resolver().EndResolveBatch();
    }
    state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(BuildSystems)->Arg(25)->Arg(50)->Arg(100)->Arg(200)->Unit(benchmark::kMillisecond);

} // namespace
