/*
 * Holds the properties of materials, and the global ones, under number ids that PropertyId hands
 * out by name. Authored properties arrive by name, and AfterLoad moves them into the id maps,
 * which the getters and finders read. Material and ShaderGlobals share the same ids, so one id
 * finds a property in either.
 */
#include "engine/render/Material.h"

#include "engine/types/TypeDescription.h"

#include <unordered_map>

namespace Engine {

namespace {

OrderedMap<int, Vector4>& GlobalValues()
{
    // Made at the first call, so it is there even for code that runs while other statics are still
    // being set up.
    static OrderedMap<int, Vector4> values;
    return values;
}

} // namespace

Material::Material(std::string shader)
    : shader(std::move(shader))
{
}

// Takes along the values and pictures by id, not the authored maps, which the getters don't read.
// Later changes to the copy's properties leave this material alone.
Ref<Material> Material::Copy() const
{
    const Ref<Material> copy = MakeRef<Material>(shader);
    copy->SetName(Name());
    copy->blending = blending;
    copy->bothSides = bothSides;
    copy->drawOrder = drawOrder;
    copy->castsShadows = castsShadows;
    copy->writesDepth = writesDepth;
    copy->values = values;
    copy->pictures = pictures;
    return copy;
}

int Material::PropertyId(std::string_view name)
{
    static std::unordered_map<std::string, int> ids;
    // A new name gets the number of names so far: the first 0, the next 1. A known name keeps its
    // id, since emplace then inserts nothing. Ids depend on the order of asking, so they must not
    // be stored beyond the run.
    return ids.emplace(name, static_cast<int>(ids.size())).first->second;
}

void Material::SetVector(int property, Vector4 value)
{
    values.Set(property, value);
}

void Material::SetTexture(int property, Ref<Texture> value)
{
    pictures.Set(property, std::move(value));
}

float Material::GetFloat(std::string_view name) const
{
    // SetFloat puts its number into x of a vector, so floats, vectors and colours share one map.
    return GetVector(name).x;
}

Vector4 Material::GetVector(std::string_view name) const
{
    const Vector4* const value = values.Find(PropertyId(name));
    return value ? *value : Vector4{};
}

Ref<Texture> Material::GetTexture(std::string_view name) const
{
    const Ref<Texture>* const picture = pictures.Find(PropertyId(name));
    return picture ? *picture : nullptr;
}

void Material::AfterLoad()
{
    // Where one name is a float, a vector and a colour, the last one set wins, so the order of
    // these loops matters.
    for (const auto& [name, value] : floats)
        SetFloat(name, value);
    for (const auto& [name, value] : vectors)
        SetVector(name, value);
    for (const auto& [name, value] : colors)
        SetColor(name, value);
    for (const auto& [name, value] : textures)
        SetTexture(name, value);
}

void Material::Describe(TypeDescription<Material>& type)
{
    type.Is<DataAsset>()
        .Stored<&Material::shader>("shader")
        .Stored<&Material::blending>("blending")
        .Stored<&Material::bothSides>("bothSides")
        .Stored<&Material::drawOrder>("drawOrder")
        .Stored<&Material::castsShadows>("castsShadows")
        .Stored<&Material::writesDepth>("writesDepth")
        .Stored<&Material::floats>("floats")
        .Stored<&Material::vectors>("vectors")
        .Stored<&Material::colors>("colors")
        .Stored<&Material::textures>("textures");
}

void Describe(TypeDescription<Blending>& type)
{
    type.Value(Blending::Opaque, "Opaque")
        .Value(Blending::Transparent, "Transparent")
        .Value(Blending::Additive, "Additive");
}

void ShaderGlobals::SetVector(std::string_view name, Vector4 value)
{
    GlobalValues().Set(Material::PropertyId(name), value);
}

Vector4 ShaderGlobals::GetVector(std::string_view name)
{
    const Vector4* const value = Find(Material::PropertyId(name));
    return value ? *value : Vector4{};
}

const Vector4* ShaderGlobals::Find(int property)
{
    return GlobalValues().Find(property);
}

void ShaderGlobals::Restart()
{
    // Clears the values only. Ids that code has kept stay valid.
    GlobalValues().Clear();
}

} // namespace Engine
