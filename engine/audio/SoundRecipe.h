#pragma once

#include "engine/math/Vector3.h"
#include "engine/types/TypeInfo.h"

#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

enum class SoundWave {
    Sine, // soft
    Triangle, // warm
    Square, // hollow
    Saw, // bright
    Noise, // no pitch
};

void Describe(TypeDescription<SoundWave>& type);

/// Notes of one colour, together or one after another.
struct SoundLayer {
    SoundWave wave = SoundWave::Sine;
    /// White keys of the piano, "C4" being the middle one: everything in the game is in one scale. A blank goes on to
    /// the next, "+" joins a chord, "." is a rest: "C4+E4+G4 . A4".
    std::string notes = "C4";
    /// Seconds until the first one, and from each to the next.
    float at = 0.0f;
    float step = 0.25f;
    /// Against the other layers.
    float volume = 1.0f;
    /// -1 left .. 1 right; heard in stereo only.
    float pan = 0.0f;

    // How loud a note is over time: seconds to its full volume, at it, and until it has died away.
    float attack = 0.003f;
    float hold = 0.0f;
    float decay = 0.3f;

    /// Half steps that a note lies above what is written.
    float transpose = 0.0f;
    /// Half steps by which a note begins too high (below 0: too low), and seconds until it has come home.
    float slide = 0.0f;
    float slideTime = 0.05f;
    /// Half steps up and down, six times a second.
    float vibrato = 0.0f;
    /// Half steps between two voices that play it together; in stereo they stand apart.
    float chorus = 0.0f;
    /// More sines on each note: times its frequency, volume, and share of the decay after which they are gone.
    std::vector<Vector3> overtones;

    /// Hz; what lies above or below is taken away. The low pass moves to its end while the note dies away.
    std::optional<float> lowPass;
    std::optional<float> lowPassEnd;
    std::optional<float> highPass;

    /// 0..1: how much the notes differ in volume and time, as if played by hand.
    float loose = 0.0f;

    static void Describe(TypeDescription<SoundLayer>& type);
};

/// What a sound file says: a small synthesiser's settings.
struct SoundRecipe {
    std::vector<SoundLayer> layers;
    /// Of the loudest moment, up to 1: sounds never overdrive by themselves.
    float volume = 0.5f;
    bool stereo = false;
    /// Seconds; none: until everything has died away.
    std::optional<float> length;
    /// What sounds on past the end goes on at the beginning, so that it can be played over and over.
    bool loops = false;
    /// 0..1: share of the echo of a small room, and seconds until that has died away.
    float room = 0.0f;
    float roomTime = 0.6f;

    /// The first thing that can't be played, as "field: fault"; none when all is well.
    std::optional<std::string> Fault() const;
    size_t FrameCount() const;
    /// One or, in stereo, two samples for each frame.
    std::vector<float> Render() const;

    static void Describe(TypeDescription<SoundRecipe>& type);
};

} // namespace Engine
