#pragma once

#include "engine/render/FullScreenPass.h"

#include <string>

/// Blurs a camera's picture: across with the material's first pass, then upwards with its second.
class BlurPass {
public:
    BlurPass(std::string tag, Engine::Ref<Engine::Material> material);

    const std::string& ProfilerTag() const { return profilerTag; }
    void SetMaterial(Engine::Ref<Engine::Material> material);
    /// Makes the two pictures that it works with, unless they are there.
    void Configure(const Engine::Camera& camera);
    /// When the camera has drawn. Does nothing without a material.
    void Execute(const Engine::Camera& camera) { pass.Run(camera); }
    /// Gives the two pictures back; `Configure` makes new ones.
    void Release() { pass.Release(); }

private:
    std::string profilerTag;
    Engine::FullScreenPass pass;
};
