/*
 * Finds the class that knows the style ids by searching the registered types, so the shop's
 * package doesn't have to name it. The exporter keeps the provider it found for later calls.
 */
#include "economy/shop/StylingIdentifiers.h"

#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <stdexcept>

namespace KorvaneModules::Shop {

Ref<IStylingIdentifiersProvider> StylingIdentifiersProviderFactory::Create()
{
    const Engine::TypeId wanted = typeid(IStylingIdentifiersProvider);
    for (const auto& module : Engine::Types::Modules()) {
        if (std::ranges::none_of(module->Classes(), [&](const auto& type) { return type->id == wanted; }))
            continue;
        for (const auto& type : module->Classes()) {
            // A type that can't be created is passed over, so the interface itself is never the
            // one picked.
            if (type->createShared && type->IsA(wanted))
                return type->createShared().As<IStylingIdentifiersProvider>();
        }
    }
    throw std::logic_error("The shop's module has no IStylingIdentifiersProvider");
}

std::vector<std::string> StylingIdentifiersEnumExporter::ExportStyleIds()
{
    // The search runs at the first call only. If it throws, the next call tries again.
    static const Ref<IStylingIdentifiersProvider> provider = StylingIdentifiersProviderFactory::Create();
    return provider->IterateIds();
}

void StylingIdentifiersEnumExporter::Describe(TypeDescription<StylingIdentifiersEnumExporter>& type)
{
    type.Static().Function<&ExportStyleIds>("ExportStyleIds");
}

} // namespace KorvaneModules::Shop
