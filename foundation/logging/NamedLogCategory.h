#pragma once

#include "foundation/logging/ILogCategory.h"

#include <algorithm>
#include <cstddef>
#include <string_view>

namespace KorvaneModules::KorvaneLogging {

/// A literal in a form that a template can take.
template <std::size_t Size> struct CategoryLiteral {
    constexpr CategoryLiteral(const char (&literal)[Size]) { std::copy_n(literal, Size, letters); }
    char letters[Size];
};

/// A package's category in one line: `using LogCategory = KorvaneLogging::NamedLogCategory<"Fibers">;`
template <CategoryLiteral Name> class NamedLogCategory final : public ILogCategory {
public:
    static const NamedLogCategory& Instance()
    {
        static const NamedLogCategory instance;
        return instance;
    }
    std::string_view CategoryName() const override { return Name.letters; }
};

} // namespace KorvaneModules::KorvaneLogging
