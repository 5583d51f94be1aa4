/*
 * Fills the uniform block that shaders read for camera, hole and time, and binds it at the frame
 * binding point. Both forms of Set build on the same defaults and end in Send, so the last one
 * called before a draw decides what that draw sees.
 */
#include "engine/render/internal/FrameData.h"

#include "engine/core/Clock.h"
#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/Material.h"
#include "engine/render/internal/Shaders.h"
#include "engine/scene/Transform.h"

#include <GLES3/gl3.h>
#include <cmath>

namespace Engine {

namespace {

FrameData FrameFor(const Matrix4& worldToClip)
{
    FrameData data{};
    data.worldToClip = worldToClip;
    // A default for drawing without a camera; the camera form of Set overwrites it.
    data.cameraForward = {0.0f, 0.0f, 1.0f, 0.0f};
    data.hole = ShaderGlobals::GetVector("GLOBAL_HoleCenterAndRadius");
    // Starts again each hour, else single precision would make movements tremble.
    data.time = {static_cast<float>(std::fmod(Clock::GameTime(), 3600.0)), Clock::FrameTime(), 0.0f, 0.0f};
    return data;
}

} // namespace

FrameBlock::FrameBlock()
{
    glGenBuffers(1, &buffer);
}

FrameBlock::~FrameBlock()
{
    glDeleteBuffers(1, &buffer);
}

void FrameBlock::Send(const FrameData& data) const
{
    glBindBuffer(GL_UNIFORM_BUFFER, buffer);
    // Fresh storage each time, so draws already issued keep the data they were given.
    glBufferData(GL_UNIFORM_BUFFER, sizeof data, &data, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, ShaderProgram::FrameBinding, buffer);
}

void FrameBlock::Set(const Camera& camera) const
{
    const Vector3 position = camera.GetTransform().Position();
    const Vector3 forward = camera.GetTransform().Forward();
    FrameData data = FrameFor(camera.Projection() * camera.WorldToCamera());
    data.cameraPosition = {position.x, position.y, position.z, 1.0f};
    data.cameraForward = {forward.x, forward.y, forward.z, camera.orthographic ? 0.0f : 1.0f};
    Send(data);
}

void FrameBlock::Set(const Matrix4& worldToClip) const
{
    Send(FrameFor(worldToClip));
}

void FrameBlock::SetScreen() const
{
    // Pixel (0, 0) is the bottom left corner and y grows upwards. The size is read anew at each
    // call.
    Set(Matrix4::Orthographic(
        0.0f, static_cast<float>(Screen::Width()), 0.0f, static_cast<float>(Screen::Height()), -1.0f, 1.0f));
}

} // namespace Engine
