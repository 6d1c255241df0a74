#include "engine/render/world/Shader.h"

#include "engine/base/Errors.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Resources.h"

#include <epoxy/gl.h>

static constexpr const char* SAMPLERS[] = {"u_Picture", "u_Patterns", "u_Shadow", "u_Grid"}; ///< by TextureUnit
static constexpr std::string_view ENDINGS[] = {".glsl"};

void BindTexture(TextureUnit unit, unsigned kind, unsigned texture)
{
    glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(unit));
    glBindTexture(kind, texture);
}

void SetSampling(unsigned kind, unsigned filter, unsigned wrap)
{
    glTexParameteri(kind, GL_TEXTURE_MIN_FILTER, static_cast<int>(filter));
    for (const unsigned axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T, GL_TEXTURE_WRAP_R})
        glTexParameteri(kind, axis, static_cast<int>(wrap));
}

static std::string ReadSource(std::string_view name)
{
    const auto file = Resources::Find("shaders", name, ENDINGS);
    if (file.empty())
        throw Error("There is no shader '" + std::string(name) + "'");
    return "#line 1\n" + *AssetKind<std::string>::Read(file);
}

Shader::Shader(std::string_view file, std::initializer_list<std::string_view> names)
    : m_File(file)
    , m_Definitions("#define MOST_BONES " + std::to_string(MOST_BONES) + "\n")
{
    for (const auto name : names)
        m_Definitions += "#define " + std::string(name) + "\n";
}

void Shader::Build() const
{
    BuildProgram(m_Program, m_File, m_Definitions + ReadSource("Common") + ReadSource(m_File));
    m_IsBuilt = true;
    glUseProgram(m_Program.Id());
    for (int unit = 0; unit < std::ssize(SAMPLERS); ++unit)
        glUniform1i(Find(SAMPLERS[unit]), unit);
}

void Shader::Use() const
{
    if (!m_IsBuilt)
        Build();
    glUseProgram(m_Program.Id());
}

void Shader::Set(std::string_view name, float value) const
{
    glUniform1f(Find(name), value);
}

void Shader::Set(std::string_view name, const glm::vec3& value) const
{
    glUniform3fv(Find(name), 1, &value.x);
}

void Shader::Set(std::string_view name, const glm::vec4& value) const
{
    glUniform4fv(Find(name), 1, &value.x);
}

void Shader::Set(std::string_view name, std::span<const glm::mat4> values) const
{
    glUniformMatrix4fv(Find(name), static_cast<int>(values.size()), false, &values[0][0].x);
}

void Shader::DrawSquare() const
{
    Use();
    glBindVertexArray(0);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    Graphics::CountDrawCall(2);
}

int Shader::Find(std::string_view name) const
{
    const auto [place, isNew] = m_Places.try_emplace(name);
    if (isNew)
        place->second = glGetUniformLocation(m_Program.Id(), name.data());
    return place->second;
}
