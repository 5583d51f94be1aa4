#include "engine/render/Renderer.h"

namespace Engine {
struct Renderer::Device { };
Renderer::Renderer(Quality, bool)
{
}
Renderer::~Renderer() = default;
void Renderer::DrawCameras()
{
}
} // namespace Engine
