#pragma once

#include "engine/scene/Resources.h"
#include "engine/scene/Scene.h"

/// An object, with all below it, of which copies are made at run time.
class Template
{
public:
    /// Reads a template; raises ParseError with file and line.
    explicit Template(const std::filesystem::path& file);

    /// The name of the object.
    const std::string& Name() const { return m_Scene.Roots.front()->Name; }

    /// Makes an object, which is created and enabled before the call returns.
    Ref<SceneObject> Instantiate(Ref<SceneObject> parent = {}, const SceneObject::Preparation& prepare = {}) const;

    /// Makes an object that belongs to no scene yet.
    std::unique_ptr<SceneObject> Make() const;

private:
    Scene m_Scene;
};

template <> struct AssetKind<Template>
{
    static constexpr std::string_view FOLDER = "templates";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const Template> Read(const std::filesystem::path& file);
};
