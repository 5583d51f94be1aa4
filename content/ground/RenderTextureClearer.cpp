/*
 * Has the camera clear to black from the first update, then stops the clearing in the second and
 * switches itself off.
 */
#include "content/ground/RenderTextureClearer.h"

#include "engine/render/Camera.h"
#include "engine/types/TypeDescription.h"

namespace Client::Snow {

void RenderTextureClearer::Update()
{
    if (clearStep == 0) {
        heightMapCamera->clear = Engine::CameraClear::ColorAndDepth;
        heightMapCamera->backgroundColor = Engine::Color::Black;
        clearStep = 1;
    } else if (clearStep == 1) {
        // Waits for a second update, so that a frame can be drawn with the clear in force.
        heightMapCamera->clear = Engine::CameraClear::Nothing;
        clearStep = 2;
        SetEnabled(false);
    }
}

void RenderTextureClearer::Describe(TypeDescription<RenderTextureClearer>& type)
{
    type.Is<Component>().Stored<&RenderTextureClearer::heightMapCamera>("heightMapCamera");
}

} // namespace Client::Snow
