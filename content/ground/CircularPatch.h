/*
 * Keeps the radius of a round patch, carries it to and from level records, and asks for a new mesh
 * whenever it is loaded, saved or resized.
 */
#pragma once

#include "content/ground/MapPatch.h"
#include "content/ground/Resizable.h"

namespace Code::Client::Quarlow {

class CircularPatch final : public MapPatch, public ICircleResizable {
public:
    // Setting it directly leaves the mesh unchanged; ApplyChanges rebuilds it.
    float radius = 0.5f;

    void InitializeFromLevelData(const KorvaneModules::Quarlow::LevelObjectData& record) override;
    void SerializeToLevelData(KorvaneModules::Quarlow::LevelObjectData& record) override;
    float Radius() const override { return radius; }
    void ApplyChanges(float newRadius) override;

    static void Describe(TypeDescription<CircularPatch>& type);

protected:
    void GenerateGeometry(MeshBuilder& meshBuilder) override;
};

} // namespace Code::Client::Quarlow
