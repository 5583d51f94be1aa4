/*
 * Turns shader files into linked OpenGL programs and feeds them their values. Find looks a variant
 * up by key and has it compiled on first use: includes are spliced in, and the same text is built
 * twice, as vertex and as fragment stage. The program's constructor then lists the uniforms that
 * are left after linking, with texture units fixed and defaults read from the source text. Use has
 * to come before SetProperties, and the main and mask textures after it, because SetProperties
 * binds every texture of the program again.
 */
#include "engine/render/internal/Shaders.h"

#include "engine/core/Log.h"
#include "engine/render/Material.h"
#include "engine/render/internal/GpuTexture.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <GLES3/gl3.h>
#include <cstdlib>
#include <stdexcept>

namespace Engine {

namespace {

std::string ReadShader(const std::string& name)
{
    return Files::ReadText(Paths::Combine(Folders::Content(), "Shaders/" + name + ".glsl"));
}

/// Puts the text of `//include NAME` in the line's place.
std::string WithIncludes(const std::string& text, int depth = 0)
{
    constexpr std::string_view Mark = "//include ";
    const size_t start = text.find(Mark);
    if (start == std::string::npos)
        return text;
    if (depth > 8)
        throw std::runtime_error("files include each other");
    // On the last line find gives npos, the largest size_t, so min ends the name at the end of the
    // text.
    const size_t end = std::min(text.find('\n', start), text.size());
    const std::string included = ReadShader(text.substr(start + Mark.size(), end - start - Mark.size()));
    // The search begins again at the top of the joined text, so includes inside the included file
    // are resolved too.
    return WithIncludes(text.substr(0, start) + included + text.substr(end), depth + 1);
}

// Doesn't ask whether it worked, as that query can wait for the driver's compiler; Compile asks
// after both stages and the link have been started.
unsigned CompileStage(GLenum stage, const std::string& source)
{
    const GLuint shader = glCreateShader(stage);
    const char* const text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    return shader;
}

// Empty means that the stage compiled, which is why a failure with an empty log still returns some
// words.
std::string StageFault(GLuint shader)
{
    GLint isFine = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isFine);
    if (isFine)
        return {};
    std::string text(4096, '\0');
    GLsizei length = 0;
    glGetShaderInfoLog(shader, static_cast<GLsizei>(text.size()), &length, text.data());
    text.resize(static_cast<size_t>(length));
    return text.empty() ? "no reason given" : text;
}

/// "uniform vec4 _Color; // default 1 1 1 1"
Vector4 DefaultOf(const std::string& source, const std::string& uniform)
{
    constexpr std::string_view Mark = "// default ";
    // The space and the semicolon keep _Color from being found inside _ColorTint.
    const size_t declared = source.find(" " + uniform + ";");
    if (declared == std::string::npos)
        return {};
    const size_t end = source.find('\n', declared);
    const size_t mark = source.find(Mark, declared);
    // A mark behind the line's end belongs to a later line.
    if (mark == std::string::npos || mark > end)
        return {};
    Vector4 value;
    const char* text = source.c_str() + mark + Mark.size();
    for (float* part : {&value.x, &value.y, &value.z, &value.w}) {
        char* next = nullptr;
        const float number = std::strtof(text, &next);
        // strtof leaves next at text when no number follows. With "default 0.5 2" x and y are set,
        // while z and w keep what Vector4 starts with.
        if (next == text)
            break;
        *part = number;
        text = next;
    }
    return value;
}

} // namespace

// Expects a linked program and owns it from here on.
ShaderProgram::ShaderProgram(std::string name, unsigned program, const std::string& source)
    : name(std::move(name))
    , program(program)
{
    // glUniform1i below writes to the program in use, so this one has to be current first.
    glUseProgram(program);
    const auto bindBlock = [program](const char* block, GLuint binding) {
        const GLuint index = glGetUniformBlockIndex(program, block);
        if (index != GL_INVALID_INDEX)
            glUniformBlockBinding(program, index, binding);
    };
    bindBlock("Frame", FrameBinding);
    bindBlock("Sun", SunBinding);

    GLint count = 0;
    glGetProgramiv(program, GL_ACTIVE_UNIFORMS, &count);
    // Each picture gets a unit of its own for the program's lifetime: with a shadow sampler and
    // two pictures the units are 0, 1 and 2.
    int unit = FirstMaterialUnit;
    for (GLint i = 0; i < count; ++i) {
        std::string uniformName(256, '\0');
        GLsizei length = 0;
        GLint arraySize = 0;
        GLenum type = 0;
        glGetActiveUniform(program, static_cast<GLuint>(i), 256, &length, &arraySize, &type, uniformName.data());
        uniformName.resize(static_cast<size_t>(length));
        const GLint location = glGetUniformLocation(program, uniformName.c_str());
        if (location < 0)
            continue; // Part of a block.
        if (type == GL_SAMPLER_2D_SHADOW) {
            glUniform1i(location, ShadowUnit);
            continue;
        }
        int size = 0;
        switch (type) {
        case GL_FLOAT:
            size = 1;
            break;
        case GL_FLOAT_VEC2:
            size = 2;
            break;
        case GL_FLOAT_VEC3:
            size = 3;
            break;
        case GL_FLOAT_VEC4:
            size = 4;
            break;
        case GL_SAMPLER_2D:
            glUniform1i(location, unit);
            // For a texture, location holds the unit and size is 0; SetProperties and SetTexture
            // go by that size.
            uniforms.push_back({Material::PropertyId(uniformName), unit, 0, {}});
            ++unit;
            continue;
        default:
            // The parameter of the same name was moved from in the initializer list, so the member
            // is read.
            Log::Error("Shader {}: properties can't have the type of {}", this->name, uniformName);
            continue;
        }
        uniforms.push_back({Material::PropertyId(uniformName), location, size, DefaultOf(source, uniformName)});
    }
}

ShaderProgram::~ShaderProgram()
{
    glDeleteProgram(program);
}

void ShaderProgram::Use() const
{
    glUseProgram(program);
}

// Writes to the program in use. Textures must be sorted out before, since their size 0 would end
// in the default case.
void ShaderProgram::Send(const Uniform& uniform, Vector4 value)
{
    switch (uniform.size) {
    case 1:
        glUniform1f(uniform.location, value.x);
        break;
    case 2:
        glUniform2f(uniform.location, value.x, value.y);
        break;
    case 3:
        glUniform3f(uniform.location, value.x, value.y, value.z);
        break;
    default:
        glUniform4f(uniform.location, value.x, value.y, value.z, value.w);
        break;
    }
}

void ShaderProgram::SetProperties(const Material& material) const
{
    // Every uniform is set on each call, so no value of the material drawn before is left over.
    for (const Uniform& uniform : uniforms) {
        if (uniform.size == 0) {
            const Ref<Texture>* const texture = material.FindTexture(uniform.property);
            GpuTexture::Bind(texture ? texture->Get() : nullptr, uniform.location);
            continue;
        }
        const Vector4* value = material.FindVector(uniform.property);
        if (!value)
            value = ShaderGlobals::Find(uniform.property);
        Send(uniform, value ? *value : uniform.value);
    }
}

void ShaderProgram::SetMainTexture(const Texture& texture) const
{
    static const int mainTexture = Material::PropertyId("_MainTexture");
    SetTexture(mainTexture, texture);
}

void ShaderProgram::SetMaskTexture(const Texture& texture) const
{
    static const int maskTexture = Material::PropertyId("_MaskTexture");
    SetTexture(maskTexture, texture);
}

void ShaderProgram::SetTexture(int property, const Texture& texture) const
{
    // A shader without this sampler has no matching entry, and nothing is bound.
    for (const Uniform& uniform : uniforms) {
        if (uniform.property == property && uniform.size == 0)
            GpuTexture::Bind(&texture, uniform.location);
    }
}

Shaders::Shaders(bool simple)
    : simple(simple)
{
}

Shaders::~Shaders() = default;

const ShaderProgram* Shaders::Find(const std::string& name, ShaderVariant variant)
{
    // Pass 2 of "Copy" with a texture gets the key "Copy+texture+pass2". simple isn't part of it
    // because it holds for the whole object.
    std::string key = name;
    if (variant.withTexture)
        key += "+texture";
    if (variant.withMask)
        key += "+mask";
    if (variant.pass != 0)
        key += "+pass" + std::to_string(variant.pass);

    const auto found = programs.find(key);
    if (found != programs.end())
        return found->second.get();
    std::unique_ptr<ShaderProgram> program;
    try {
        program = Compile(name, variant);
    } catch (const std::exception& error) {
        Log::Error("Shaders/{}.glsl: {}", name, error.what());
    }
    // Null is stored as well, so a broken file isn't compiled and logged again with every draw.
    // The programs lie behind unique_ptr, so returned pointers survive a rehash of the map.
    return programs.emplace(std::move(key), std::move(program)).first->second.get();
}

std::unique_ptr<ShaderProgram> Shaders::Compile(const std::string& name, ShaderVariant variant) const
{
    // GLSL wants #version at the very start, so it comes from here and not from the files.
    std::string head = "#version 300 es\nprecision highp float;\nprecision highp int;\n"
                       "precision highp sampler2DShadow;\n";
    if (simple)
        head += "#define SIMPLE\n";
    if (variant.withTexture)
        head += "#define WITH_TEXTURE\n";
    if (variant.withMask)
        head += "#define WITH_MASK\n";
    head += "#define PASS " + std::to_string(variant.pass) + "\n";

    const std::string source = WithIncludes(ReadShader(name));

    const GLuint vertex = CompileStage(GL_VERTEX_SHADER, head + "#define VERTEX\n#line 1\n" + source);
    const GLuint fragment = CompileStage(GL_FRAGMENT_SHADER, head + "#define FRAGMENT\n#line 1\n" + source);
    const GLuint program = glCreateProgram();
    glAttachShader(program, vertex);
    glAttachShader(program, fragment);
    glLinkProgram(program);
    // The stages' logs go before the link log, because a link that fails over a broken stage says
    // little about the cause.
    std::string fault = StageFault(vertex);
    if (fault.empty())
        fault = StageFault(fragment);
    GLint isFine = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isFine);
    if (!isFine && fault.empty()) {
        fault.resize(4096);
        GLsizei length = 0;
        glGetProgramInfoLog(program, static_cast<GLsizei>(fault.size()), &length, fault.data());
        fault.resize(static_cast<size_t>(length));
    }
    // Attached shaders are only marked here and go away with the program.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    if (!isFine) {
        glDeleteProgram(program);
        // Find catches this and logs it. Nothing owns the program yet, so it had to be deleted
        // first.
        throw std::runtime_error(fault);
    }
    return std::make_unique<ShaderProgram>(name, program, source);
}

} // namespace Engine
