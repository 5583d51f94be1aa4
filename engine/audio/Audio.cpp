#include "engine/audio/Audio.h"

namespace Engine {
struct Audio::Mixer { };
Audio::Audio(bool)
{
}
Audio::~Audio() = default;
void Audio::Advance(float)
{
}
void Audio::SetPaused(bool)
{
}
} // namespace Engine
