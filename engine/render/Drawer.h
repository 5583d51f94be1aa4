#pragma once

#include "engine/math/Box.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {

/// Base of everything that cameras draw in the world.
class Drawer : public Component {
public:
    /// Right in the same frame after each move or change.
    virtual Box WorldBox() const = 0;

    /// The shared assets; changing one changes all who use it.
    const std::vector<Ref<Material>>& SharedMaterials() const { return materials; }
    void SetSharedMaterials(std::vector<Ref<Material>> values);
    void SetSharedMaterial(Ref<Material> value) { SetSharedMaterials({std::move(value)}); }
    /// A copy of the first material for this drawer alone, made at the first call.
    Material& OwnMaterial();

    void Enabled() override;
    void Disabled() override;

    static void Describe(TypeDescription<Drawer>& type);

    std::vector<Ref<Material>> materials;

private:
    friend class RenderList;
    bool ownsMaterial = false;
    int place = -1; // in the list of what is drawn
};

} // namespace Engine
