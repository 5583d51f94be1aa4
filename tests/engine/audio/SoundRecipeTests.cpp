/*
 * Renders sound recipes straight to samples, with no host or device, and measures the result. Most
 * tests wrap a single layer in a recipe, render it and look at its pitch, peak or energy; the last
 * one only asks the recipe for its fault.
 */
#include "engine/audio/SoundRecipe.h"

#include "engine/audio/AudioClip.h"

#include <algorithm>
#include <cmath>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <numeric>

using namespace Engine;

static SoundRecipe Recipe(SoundLayer layer)
{
    SoundRecipe recipe;
    recipe.layers = {std::move(layer)};
    return recipe;
}

/// By how often the samples rise through 0.
static float FrequencyOf(const std::vector<float>& samples, float seconds)
{
    int crossings = 0;
    // One rise belongs to one period. A sample of exactly 0 counts as risen, so it is not counted
    // twice. The samples must last at least as long as the seconds asked for.
    for (size_t i = 1; i < static_cast<size_t>(seconds * AudioClip::Rate); ++i)
        crossings += samples[i - 1] < 0.0f && samples[i] >= 0.0f;
    return static_cast<float>(crossings) / seconds;
}

TEST(SoundRecipe, PlaysTheNotesThatAreWritten)
{
    struct Case {
        const char* note;
        SoundWave wave;
        float frequency;
    };
    for (const Case& each : std::initializer_list<Case>{
             {"A4", SoundWave::Sine, 440.0f},
             {"C4", SoundWave::Triangle, 261.6f},
             {"B3", SoundWave::Saw, 246.9f},
             {"C6", SoundWave::Square, 1046.5f},
         }) {
        SoundLayer layer;
        layer.notes = each.note;
        layer.wave = each.wave;
        // Holds the note through the whole second that is measured. The margin of 2 Hz is far
        // below a semitone, which is about 15 Hz at C4.
        layer.hold = 1.0f;
        EXPECT_NEAR(FrequencyOf(Recipe(layer).Render(), 1.0f), each.frequency, 2.0f) << each.note;
    }
}

TEST(SoundRecipe, IsAsLoudAsAskedAndSilentAtBothEnds)
{
    for (const SoundWave wave : {SoundWave::Sine, SoundWave::Saw, SoundWave::Noise}) {
        SoundLayer layer;
        layer.wave = wave;
        // Three notes at once, a rest and a single note.
        layer.notes = "C4+E4+G4 . C5";
        SoundRecipe recipe = Recipe(layer);
        recipe.volume = 0.6f;
        recipe.room = 0.5f;
        const std::vector<float> samples = recipe.Render();
        EXPECT_EQ(samples.size(), recipe.FrameCount());
        const auto [lowest, highest] = std::minmax_element(samples.begin(), samples.end());
        // The larger swing counts, up or down. It has to meet the volume closely although the
        // chord and the room add to the waves, so the finished mix must be scaled to it.
        EXPECT_NEAR(std::max(-*lowest, *highest), 0.6f, 1e-4f);
        EXPECT_NEAR(samples.front(), 0.0f, 0.01f);
        EXPECT_NEAR(samples.back(), 0.0f, 0.001f);
    }
}

TEST(SoundRecipe, ALoopGoesOnWhereItEnds)
{
    SoundLayer layer;
    layer.notes = "C4";
    // The note starts at 0.8 and needs more than the 0.2 seconds left, so what remains of it has
    // to sound at the beginning of the loop.
    layer.at = 0.8f;
    layer.decay = 0.5f;
    SoundRecipe recipe = Recipe(layer);
    recipe.length = 1.0f;
    recipe.loops = true;
    const std::vector<float> samples = recipe.Render();
    ASSERT_EQ(samples.size(), 48000U);
    const auto energy = [&](float from, float to) {
        return std::accumulate(samples.begin() + static_cast<int>(from * 48000.0f),
            samples.begin() + static_cast<int>(to * 48000.0f), 0.0f,
            [](float sum, float sample) { return sum + sample * sample; });
    };
    EXPECT_GT(energy(0.0f, 0.1f), 0.5f) << "the note sounds on at the beginning";
    // By 0.4 the carried-over rest has died away, and the note itself starts only at 0.8.
    EXPECT_LT(energy(0.4f, 0.7f), 0.001f);
    EXPECT_NEAR(samples.front(), samples.back(), 0.03f);
}

TEST(SoundRecipe, NamesWhatCannotBePlayed)
{
    const auto faultOf = [](auto change) {
        // Starts from a recipe without a fault, as the first check proves, so whatever is reported
        // comes from the one change.
        SoundRecipe recipe = Recipe({});
        change(recipe);
        return recipe.Fault().value_or("");
    };
    using testing::HasSubstr;
    EXPECT_EQ(faultOf([](SoundRecipe&) { }), "");
    EXPECT_THAT(faultOf([](SoundRecipe& r) { r.layers.clear(); }), HasSubstr("layers"));
    // Only the note at fault is quoted, not the good one before it.
    EXPECT_THAT(faultOf([](SoundRecipe& r) { r.layers[0].notes = "C4 F#4"; }), HasSubstr("\"F#4\" is no note"));
    // Rests alone give nothing to play and count as a fault too.
    EXPECT_THAT(faultOf([](SoundRecipe& r) { r.layers[0].notes = ". ."; }), HasSubstr("layers[0].notes"));
    EXPECT_THAT(faultOf([](SoundRecipe& r) { r.layers[0].decay = -1.0f; }), HasSubstr("decay"));
    EXPECT_THAT(faultOf([](SoundRecipe& r) { r.layers[0].lowPass = 0.0f; }), HasSubstr("lowPass"));
    EXPECT_THAT(faultOf([](SoundRecipe& r) { r.length = 1e9f; }), HasSubstr("length"));
    EXPECT_THAT(faultOf([](SoundRecipe& r) { r.volume = 2.0f; }), HasSubstr("volume"));
}
