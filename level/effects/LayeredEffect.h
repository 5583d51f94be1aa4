#pragma once

#include "engine/render/Particles.h"
#include "engine/scene/SceneObject.h"

/// An effect of several layers: particles with more particles on the objects below them, which play as one.
namespace Client::LayeredEffect {

inline void Play(const Engine::Particles& root)
{
    for (const Engine::Handle<Engine::Particles>& layer : root.GetSceneObject().FindAllBelow<Engine::Particles>())
        layer->Play();
}

/// The present particles live on.
inline void Stop(const Engine::Particles& root)
{
    for (const Engine::Handle<Engine::Particles>& layer : root.GetSceneObject().FindAllBelow<Engine::Particles>())
        layer->Stop();
}

} // namespace Client::LayeredEffect
