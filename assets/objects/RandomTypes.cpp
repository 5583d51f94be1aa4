/*
 * Tells the type module about the random generators and their factories: which interface each one
 * stands for and what its constructor takes. The Describe overloads hold these facts, one for each
 * type in the list that RegisterRandomTypes adds, so a new generator needs both.
 */
#include "assets/AssetTypes.h"

#include "assets/objects/NoiseRNG.h"
#include "assets/objects/SeededRandom.h"
#include "engine/types/TypeModule.h"
#include "foundation/random/EngineRandom.h"

namespace KorvaneModules::Random {

using Engine::TypeDescription;

static void Describe(TypeDescription<IRandom>&)
{
}
static void Describe(TypeDescription<IRandomFactory>&)
{
}
static void Describe(TypeDescription<SeededRandom>& type)
{
    // Types and names follow the constructor's parameters; a change there has to be made here too.
    type.Is<IRandom>().Built<int32_t>("seed");
}
static void Describe(TypeDescription<NoiseRNG>& type)
{
    type.Is<IRandom>().Built<>();
}
static void Describe(TypeDescription<EngineRandom>& type)
{
    type.Is<IRandom>().Built<>();
}
static void Describe(TypeDescription<SeededRandomFactory>& type)
{
    type.Is<IRandomFactory>().Built<>();
}
static void Describe(TypeDescription<NoiseRNGFactory>& type)
{
    type.Is<IRandomFactory>().Built<>();
}
static void Describe(TypeDescription<EngineRandomFactory>& type)
{
    type.Is<IRandomFactory>().Built<>();
}

void RegisterRandomTypes(Engine::TypeModule& module)
{
    module.Add<IRandom, IRandomFactory, SeededRandom, SeededRandomFactory, NoiseRNG, NoiseRNGFactory, EngineRandom,
        EngineRandomFactory>();
}

} // namespace KorvaneModules::Random
