/*
 * A map patch in the shape of a rectangle with round corners, whose size can be changed by level
 * records and through `IRectangleResizable`.
 */
#pragma once

#include "content/ground/MapPatch.h"
#include "content/ground/Resizable.h"

#include <cstdint>

namespace Code::Client::Quarlow {

class RectangularPatch final : public MapPatch, public IRectangleResizable {
public:
    Vector2 size = Vector2::One; // along x and z
    // In the units of `size`. Must not exceed half the shorter side, 0.5 at the default size, or
    // the inner rectangle turns over.
    float cornerRadius = 0.1f;
    // For each corner: 4 makes steps of 22.5 degrees.
    int32_t cornerSegments = 4;

    float CornerRadius() const { return cornerRadius; }
    int CornerSegments() const { return cornerSegments; }

    void InitializeFromLevelData(const KorvaneModules::Quarlow::LevelObjectData& record) override;
    void SerializeToLevelData(KorvaneModules::Quarlow::LevelObjectData& record) override;
    float Depth() const override { return size.y; }
    float Width() const override { return size.x; }
    void ApplyChanges(float width, float depth) override;

    static void Describe(TypeDescription<RectangularPatch>& type);

protected:
    void GenerateGeometry(MeshBuilder& meshBuilder) override;
};

} // namespace Code::Client::Quarlow
