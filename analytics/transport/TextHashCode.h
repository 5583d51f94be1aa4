#pragma once

#include <cstdint>
#include <string_view>

namespace KorvaneModules::Analytics {

/// The same on every device and in every run: by it a device's id picks its collector and its samples.
int32_t TextHashCode(std::string_view text);

/// Which of `count` groups, from 0, a hash belongs to.
int64_t GroupOfHash(int32_t hashCode, int64_t count);

} // namespace KorvaneModules::Analytics
