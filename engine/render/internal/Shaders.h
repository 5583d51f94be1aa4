#pragma once

#include "engine/math/Vector4.h"

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

namespace Engine {

class Material;
class Texture;

/// How a shader file is compiled; every file sees these as definitions.
struct ShaderVariant {
    /// WITH_TEXTURE: the material has a picture.
    bool withTexture = false;
    /// WITH_MASK: a picture cuts what is drawn.
    bool withMask = false;
    /// PASS: which round of a copy it is.
    int pass = 0;

    bool operator==(const ShaderVariant&) const = default;
};

/// One compiled shader.
class ShaderProgram {
public:
    ShaderProgram(std::string name, unsigned program, const std::string& source);
    ~ShaderProgram();
    ShaderProgram(const ShaderProgram&) = delete;

    void Use() const;
    /// Hands over the properties that the shader knows: the material's, else the global ones, else the default that
    /// stands beside the uniform in the shader file.
    void SetProperties(const Material& material) const;
    /// What a graphic shows goes before the material's own picture.
    void SetMainTexture(const Texture& texture) const;
    void SetMaskTexture(const Texture& texture) const;

    static constexpr int ShadowUnit = 0;
    static constexpr int FirstMaterialUnit = 1;
    static constexpr unsigned FrameBinding = 0;
    static constexpr unsigned SunBinding = 1;

private:
    struct Uniform {
        int property;
        int location;
        int size; // numbers taken; 0 for a texture
        Vector4 value; // default
    };
    static void Send(const Uniform& uniform, Vector4 value);
    void SetTexture(int property, const Texture& texture) const;

    std::string name;
    unsigned program;
    std::vector<Uniform> uniforms;
};

/// The shader files in `data/Shaders`, compiled when first drawn with.
class Shaders {
public:
    /// `simple`: every file sees SIMPLE, the cheap forms for machines without graphics card.
    explicit Shaders(bool simple);
    ~Shaders();

    /// Null, after one log line, when the file is missing or has a fault.
    const ShaderProgram* Find(const std::string& name, ShaderVariant variant);

private:
    std::unique_ptr<ShaderProgram> Compile(const std::string& name, ShaderVariant variant) const;

    bool simple;
    std::unordered_map<std::string, std::unique_ptr<ShaderProgram>> programs;
};

} // namespace Engine
