#pragma once

#include "engine/ui/GridLayoutGroup.h"

/// A grid whose last line is aligned by itself: three rewards below a row of four stand in the middle.
class CenteredGridLayoutGroup final : public Engine::GridLayoutGroup {
public:
    static void Describe(Engine::TypeDescription<CenteredGridLayoutGroup>& type);

protected:
    float StartOfLastLine(int cells, int cellsOfFullLine) const override;
};
