/*
 * Notes drawing commands as closures and plays them back in the order in which they were given.
 * Each closure keeps its own copy of the arguments, so later changes to a caller's matrices have
 * no effect. Nothing reaches the CommandRunner before Execute, which leaves the list as it is and
 * can therefore run it again.
 */
#include "engine/render/CommandBuffer.h"

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/internal/CommandRunner.h"

namespace Engine {

void CommandBuffer::SetTarget(Ref<RenderTexture> target)
{
    commands.emplace_back([target = std::move(target)](CommandRunner& runner) { runner.SetTarget(target.Get()); });
}

void CommandBuffer::Clear(Color color, float depth)
{
    commands.emplace_back([color, depth](CommandRunner& runner) { runner.Clear(color, depth); });
}

void CommandBuffer::SetViewProjection(const Matrix4& view, const Matrix4& projection)
{
    // Multiplied once while noting down. The view stands on the right because it is applied to a
    // point first.
    commands.emplace_back([matrix = projection * view](CommandRunner& runner) { runner.SetWorldToClip(matrix); });
}

void CommandBuffer::DrawMesh(Ref<Mesh> mesh, const Matrix4& placement, Ref<Material> material)
{
    // Mesh and material are dereferenced when the command runs, so neither may be null, unlike the
    // pointers that Copy passes on.
    commands.emplace_back([mesh = std::move(mesh), placement, material = std::move(material)](
                              CommandRunner& runner) { runner.DrawMesh(*mesh, placement, *material); });
}

void CommandBuffer::Copy(Ref<RenderTexture> source, Ref<RenderTexture> target, Ref<Material> material, int pass)
{
    commands.emplace_back(
        [source = std::move(source), target = std::move(target), material = std::move(material), pass](
            CommandRunner& runner) { runner.Copy(source.Get(), target.Get(), material.Get(), pass); });
}

void CommandBuffer::Execute() const
{
    CommandRunner* const runner = CommandRunner::Current();
    if (!runner)
        return;
    runner->Begin();
    for (const auto& command : commands)
        command(*runner);
}

} // namespace Engine
