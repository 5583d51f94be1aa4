#pragma once

#include "engine/core/Ref.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Texture;
}

/// Makes up data and players to stand in for real ones. It has a generator of its own, so play isn't disturbed. Upper
/// limits are never reached. Main thread only.
class RandomHelper {
public:
    static constexpr std::string_view DefaultCharacterPool =
        "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz1234567890";
    /// In place of a seed: draw one.
    static constexpr int32_t AnySeed = -1;

    /// From here on the same calls give the same results. Until then the clock decides.
    static void SetMainSeed(int32_t seed);
    static void SetPortraitList(std::vector<Engine::Ref<Engine::Texture>> portraits);

    static int32_t RandomInteger(int32_t min = 0, int32_t max = 10);
    static std::vector<int32_t> RandomIntegerList(int32_t count, int32_t min, int32_t max);
    /// From 0 to 1.
    static float RandomFloat();
    static std::string RandomString(
        int32_t minLength = 5, int32_t maxLength = 10, std::string_view characterPool = DefaultCharacterPool);

    // A seed always gives the same one.
    static std::string RandomName(int32_t seed = AnySeed);
    /// None, with a warning, while there are no portraits.
    static Engine::Ref<Engine::Texture> RandomPortrait(int32_t seed = AnySeed);
};
