/*
 * Keeps an enabled drawer in the RenderList, and its first material shared until OwnMaterial puts
 * a copy in its place.
 */
#include "engine/render/Drawer.h"

#include "engine/render/internal/RenderList.h"
#include "engine/types/TypeDescription.h"

namespace Engine {

void Drawer::SetSharedMaterials(std::vector<Ref<Material>> values)
{
    materials = std::move(values);
    // The new materials are shared again, so the next OwnMaterial has to make a new copy.
    ownsMaterial = false;
}

Material& Drawer::OwnMaterial()
{
    // The list is public and may have been emptied since the copy was made, so the flag alone
    // isn't enough.
    if (!ownsMaterial || materials.empty() || !materials.front()) {
        if (materials.empty())
            materials.emplace_back();
        materials.front() = materials.front() ? materials.front()->Copy() : MakeRef<Material>();
        ownsMaterial = true;
    }
    return *materials.front();
}

void Drawer::Enabled()
{
    RenderList::Add(*this);
}

void Drawer::Disabled()
{
    RenderList::Remove(*this);
}

void Drawer::Describe(TypeDescription<Drawer>& type)
{
    type.Is<Component>().Stored<&Drawer::materials>("materials", Optional);
}

} // namespace Engine
