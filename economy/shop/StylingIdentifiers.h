#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace KorvaneModules::Shop {

/// Knows the styles that a shop entry may name.
class IStylingIdentifiersProvider {
public:
    virtual ~IStylingIdentifiersProvider() = default;

    virtual std::vector<std::string> IterateIds() const = 0;

    static void Describe(TypeDescription<IStylingIdentifiersProvider>&) { }
};

struct StylingIdentifiersProviderFactory {
    /// The first class of the shop's module that is one. Throws when there is none.
    static Ref<IStylingIdentifiersProvider> Create();
};

/// For tools and checks.
struct StylingIdentifiersEnumExporter {
    static std::vector<std::string> ExportStyleIds();

    static void Describe(TypeDescription<StylingIdentifiersEnumExporter>& type);
};

} // namespace KorvaneModules::Shop
