/*
 * Lets audio tests play generated tones in a hosted scene and measure what comes out. The fixture
 * makes clips and sources and runs the host for a while, and the captured sound comes back as a
 * recording that can tell its peak, its loudness and its sharpest bend.
 */
#pragma once

#include "engine/audio/Audio.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/testing/TestHost.h"

#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>
#include <numbers>
#include <vector>

/// Left and right of what a span of frames sounded like.
struct Recording {
    // Left and right take turns: frame 3 lies at indices 6 and 7. The frame given to Left or Right
    // has to be below Frames().
    std::vector<float> samples;

    size_t Frames() const { return samples.size() / 2; }
    float Left(size_t frame) const { return samples[frame * 2]; }
    float Right(size_t frame) const { return samples[frame * 2 + 1]; }
    float Peak() const
    {
        float peak = 0.0f;
        for (const float sample : samples)
            peak = std::max(peak, std::abs(sample));
        return peak;
    }
    /// How loud a part of it is, by energy.
    float Loudness(float fromSecond, float toSecond) const
    {
        // Doubled after the cut to a whole number, so the part begins on a left sample. The result
        // is the root of the mean square over both sides together, and 0 for a part that is empty
        // or lies behind the end.
        const auto begin = static_cast<size_t>(fromSecond * Engine::AudioClip::Rate) * 2;
        const size_t end = std::min(samples.size(), static_cast<size_t>(toSecond * Engine::AudioClip::Rate) * 2);
        double sum = 0.0;
        for (size_t i = begin; i < end; ++i)
            sum += static_cast<double>(samples[i]) * static_cast<double>(samples[i]);
        return end > begin ? static_cast<float>(std::sqrt(sum / static_cast<double>(end - begin))) : 0.0f;
    }
    /// The largest bend between three samples in a row: a click is a bend that the sound itself doesn't have.
    float SharpestBend() const
    {
        float sharpest = 0.0f;
        // Steps of two stay on the same side, so five samples are the least that give a result. An
        // even slope gives 0, while 0, 0, 1 gives 1.
        for (size_t i = 4; i < samples.size(); ++i)
            sharpest = std::max(sharpest, std::abs(samples[i] - 2.0f * samples[i - 2] + samples[i - 4]));
        return sharpest;
    }
};

struct AudioFixture : testing::Test {
    static Engine::Ref<Engine::AudioClip> Tone(float seconds, float hertz = 440.0f, float volume = 0.5f)
    {
        // The half rounds to the nearest count, as a product a little below a whole number would
        // otherwise lose a sample.
        std::vector<float> samples(static_cast<size_t>(seconds * Engine::AudioClip::Rate + 0.5f));
        for (size_t i = 0; i < samples.size(); ++i)
            samples[i] = volume
                * std::cos(2.0f * std::numbers::pi_v<float> * hertz * static_cast<float>(i) / Engine::AudioClip::Rate);
        return Engine::MakeRef<Engine::AudioClip>(std::move(samples), 1);
    }
    static Engine::AudioSource& Source(Engine::Ref<Engine::AudioClip> clip)
    {
        auto& source = Engine::Scene::Create("Source").AddComponent<Engine::AudioSource>();
        source.SetClip(std::move(clip));
        return source;
    }
    Recording Record(float seconds)
    {
        host.Run(seconds);
        return {Engine::Audio::Current().TakeCapture()};
    }

    // Has to stand before the listener, whose initializer already creates an object in the scene.
    Engine::TestHost host;
    Engine::AudioListener& listener = Engine::Scene::Create("Listener").AddComponent<Engine::AudioListener>();
};
