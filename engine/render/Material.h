#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/math/Color.h"
#include "engine/math/Vector4.h"
#include "engine/render/Texture.h"
#include "engine/resources/DataAsset.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

enum class Blending { Opaque, Transparent, Additive };
void Describe(TypeDescription<Blending>& type);

/// Which shader draws a surface, and with what properties. Properties that the shader doesn't know are kept.
class Material final : public DataAsset {
public:
    Material() = default;
    explicit Material(std::string shader);
    /// A copy of its own for one drawer.
    Ref<Material> Copy() const;

    /// Name of a file in the folder "Shaders": "Lit", "Unlit", "Interface", "Text", "Particle", "HoleGround",
    /// "HoleWall", "HoleRing", ...
    std::string shader = "Lit";
    Blending blending = Blending::Opaque;
    bool bothSides = false;
    /// Lower ones are drawn first, among opaque and among transparent ones.
    int drawOrder = 0;
    bool castsShadows = true;
    bool writesDepth = true;

    /// Stable for the whole run: code that sets a property every frame asks once for its id.
    static int PropertyId(std::string_view name);

    void SetFloat(int property, float value) { SetVector(property, {value, 0.0f, 0.0f, 0.0f}); }
    void SetVector(int property, Vector4 value);
    void SetColor(int property, Color value) { SetVector(property, {value.r, value.g, value.b, value.a}); }
    void SetTexture(int property, Ref<Texture> value);
    void SetFloat(std::string_view name, float value) { SetFloat(PropertyId(name), value); }
    void SetVector(std::string_view name, Vector4 value) { SetVector(PropertyId(name), value); }
    void SetColor(std::string_view name, Color value) { SetColor(PropertyId(name), value); }
    void SetTexture(std::string_view name, Ref<Texture> value) { SetTexture(PropertyId(name), std::move(value)); }
    /// Zero and none when never set.
    float GetFloat(std::string_view name) const;
    Vector4 GetVector(std::string_view name) const;
    Ref<Texture> GetTexture(std::string_view name) const;
    /// By property id, null when never set.
    const Vector4* FindVector(int property) const { return values.Find(property); }
    const Ref<Texture>* FindTexture(int property) const { return pictures.Find(property); }
    bool HasTextures() const { return !pictures.IsEmpty(); }

    void AfterLoad() override;
    static void Describe(TypeDescription<Material>& type);

    // Authored properties by name.
    OrderedMap<std::string, float> floats;
    OrderedMap<std::string, Vector4> vectors;
    OrderedMap<std::string, Color> colors;
    OrderedMap<std::string, Ref<Texture>> textures;

private:
    OrderedMap<int, Vector4> values;
    OrderedMap<int, Ref<Texture>> pictures;
};

/// Values that every material sees from the next draw on.
class ShaderGlobals {
public:
    static void SetVector(std::string_view name, Vector4 value);
    static Vector4 GetVector(std::string_view name);
    /// Null when never set.
    static const Vector4* Find(int property);
    static void Restart();
};

} // namespace Engine
