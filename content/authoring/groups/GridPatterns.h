#pragma once

#include "content/authoring/AuthoringNames.h"
#include "engine/resources/DataAsset.h"

namespace LevelEditing {

class GridGroup;

/// Says which kind of item goes into a cell of a grid; y counts upwards.
class GridPatternBase : public Engine::DataAsset {
public:
    virtual int GetItemIndex(const GridGroup& group, int x, int y, int z) const = 0;

    static void Describe(TypeDescription<GridPatternBase>& type);
};

/// Bands, from the edge inwards.
class GridPatternBevel final : public GridPatternBase {
public:
    int GetItemIndex(const GridGroup& group, int x, int y, int z) const override;

    static void Describe(TypeDescription<GridPatternBevel>& type);
};

class GridPatternCheckered final : public GridPatternBase {
public:
    int GetItemIndex(const GridGroup& group, int x, int y, int z) const override;

    static void Describe(TypeDescription<GridPatternCheckered>& type);
};

/// The last id lies on top of every column, the one before it below; the first fills the rest.
class GridPatternTopDressing final : public GridPatternBase {
public:
    int GetItemIndex(const GridGroup& group, int x, int y, int z) const override;

    static void Describe(TypeDescription<GridPatternTopDressing>& type);
};

} // namespace LevelEditing
