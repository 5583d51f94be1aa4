#pragma once

#include <cstddef>
#include <cstdint>

namespace KorvaneModules::CollectionUtilities {

/// Equality and hash of whole-number keys. `Instance()` serves a standard hash map in both roles.
class IntComparer {
public:
    static const IntComparer& Instance()
    {
        static const IntComparer instance;
        return instance;
    }

    bool Equals(int32_t x, int32_t y) const { return x == y; }
    int32_t GetHashCode(int32_t obj) const { return obj; }

    bool operator()(int32_t x, int32_t y) const { return Equals(x, y); }
    size_t operator()(int32_t obj) const { return static_cast<uint32_t>(GetHashCode(obj)); }

private:
    IntComparer() = default;
};

} // namespace KorvaneModules::CollectionUtilities
