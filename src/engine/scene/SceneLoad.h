#pragma once

#include "engine/scene/SceneBuilder.h"

#include <future>

/// A scene on its way: another thread reads its files, then every frame makes some of its objects.
class SceneLoad
{
public:
    /// Whether the scene runs; raises the error that keeps it from that.
    bool IsDone() const;

private:
    friend class Scenes;

    enum class State
    {
        Reading,
        Building,
        Ready,
        Running
    };
    using Files = std::vector<std::shared_ptr<const DataNode>>;

    /// Starts to read; raises ParseError when there is no such scene.
    explicit SceneLoad(const std::string& name);

    /// Reads a scene's file and those of all templates in it.
    static Files ReadFiles(const std::filesystem::path& file);

    /// Makes all objects at once; raises ParseError when the scene is broken.
    void Build();

    /// Goes on for some time; true when all objects stood before.
    bool GoOn(double seconds);

    std::future<Files> m_Reading;
    Files m_Files; ///< held while the objects are made, so that no template is read twice
    std::unique_ptr<Scene> m_Scene = std::make_unique<Scene>();
    std::optional<SceneBuilder> m_Builder;
    State m_State = State::Reading;
    std::exception_ptr m_Error;
};
