#pragma once

#include <cstdint>

namespace KorvaneModules::ReflectionUtilities {

/// Which members and types a search means. Whatever is registered counts as public.
namespace Binding {

inline constexpr int32_t Instance = 4;
inline constexpr int32_t Static = 8;
inline constexpr int32_t Public = 16;
inline constexpr int32_t NonPublic = 32;
inline constexpr int32_t All = Instance | Static | Public | NonPublic;

/// Whether a type lists such a member: the flags have to ask for it.
constexpr bool Lists(int32_t flags, bool isStatic)
{
    return (flags & Public) != 0 && (flags & (isStatic ? Static : Instance)) != 0;
}

/// Whether a filter lets it through: of each pair of flags, only one without the other keeps something out.
constexpr bool Keeps(int32_t flags, bool isStatic)
{
    return (flags & (Public | NonPublic)) != NonPublic
        && (flags & (Static | Instance)) != (isStatic ? Instance : Static);
}

} // namespace Binding

} // namespace KorvaneModules::ReflectionUtilities
