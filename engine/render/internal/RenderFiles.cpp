/*
 * Makes meshes, materials and textures from authored files. Each loader has the file fill in the
 * fields by their registered type, then checks what the fields alone can't tell, and reports
 * faults through the file.
 */
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/MeshRecipe.h"
#include "engine/render/Texture.h"
#include "engine/resources/Resources.h"
#include "engine/resources/internal/AssetKinds.h"
#include "engine/storage/Files.h"
#include "engine/types/Types.h"
#include "engine/ui/Sprite.h"

#include <nlohmann/json.hpp>

#include <fmt/format.h>

namespace Engine {

AnyRef LoadMesh(const AuthoredFile& file)
{
    MeshRecipe recipe;
    file.ReadFields(*Types::Find(typeid(MeshRecipe)), &recipe, file.Content(), "");
    if (recipe.parts.empty())
        file.Report("", "parts", "is missing: there is nothing to see");
    return recipe.Build(file.Name());
}

AnyRef LoadMaterial(const AuthoredFile& file)
{
    const Ref<Material> material = MakeRef<Material>();
    material->SetName(file.Name());
    file.ReadFields(*Types::Find(typeid(Material)), material.Get(), file.Content(), "");
    // Runs once the fields are filled in, and before the shader's name is used to look for its
    // text.
    material->AfterLoad();
    if (!Resources::LoadText("Shaders/" + material->shader))
        file.Report("", "shader", fmt::format("there is no Shaders/{}.glsl", material->shader));
    return material;
}

AnyRef LoadTexture(const AuthoredFile& file)
{
    // With a recipe the picture is drawn as a sprite, and only its texture is handed on.
    if (file.Content().contains("recipe"))
        return LoadSprite(file).As<Sprite>()->GetTexture();
    const Ref<Texture> texture = MakeRef<Texture>();
    texture->SetName(file.Name());
    file.ReadFields(*Types::Find(typeid(Texture)), texture.Get(), file.Content(), "");
    // The order matters: without a file beside this one there is nothing to read, and decoding
    // isn't tried.
    if (file.Besides().empty() || !texture->Decode(Files::ReadBytes(file.Besides()))) {
        file.Report("", "", "there is no PNG or JPEG picture that can be read");
        return nullptr;
    }
    return texture;
}

} // namespace Engine
