/*
 * Collects the type list for a container: the enumerated types are narrowed to those that are a
 * system, a builder or a composer, and Get adds a few named classes to the result.
 */
#include "boot/TypesForDi.h"

#include "composition/ISystemBuilder.h"
#include "composition/ISystemComposer.h"
#include "composition/TypeEnumerators.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/types/Types.h"
#include "runtime/constants/ConstantsProvider.h"
#include "runtime/tools/EngineApplication.h"

namespace Pennacle::BootStrapping {

using namespace KorvaneModules;
using Engine::TypeId;

std::vector<TypeId> TypesForDi::Get()
{
    std::vector<TypeId> types = EnumerateSystemBuilderTypes();
    // Added after the filter has run, so these are listed whatever they derive from.
    types.insert(types.end(),
        {typeid(Foundation::ConstantsProvider), typeid(RuntimeTools::InternetConnectionStatus),
            typeid(RuntimeTools::EngineApplication)});
    return types;
}

std::vector<TypeId> TypesForDi::EnumerateSystemBuilderTypes()
{
    const Engine::Stopwatch stopwatch;
    std::vector<TypeId> types = DI::DefaultKorvaneTypeEnumerator().Enumerate();
    // One of the three bases is enough to stay. The lookup is dereferenced at once, so each
    // enumerated type has to be known to Engine::Types.
    std::erase_if(types, [](TypeId id) {
        const Engine::TypeInfo& type = *Engine::Types::Find(id);
        return !type.IsA(typeid(Foundation::ISystem)) && !type.IsA(typeid(Foundation::ISystemBuilder))
            && !type.IsA(typeid(SystemComposition::ISystemComposer));
    });
    // Covers enumeration and filter together. The cast drops the fraction: 0.0129 seconds are
    // logged as 12ms.
    Engine::Log::Plain("SystemBuilderOnlyEnumerator took {}ms", static_cast<int64_t>(stopwatch.Seconds() * 1000.0));
    return types;
}

} // namespace Pennacle::BootStrapping
