#include "engine/scene/SceneLoad.h"

#include "engine/base/Errors.h"
#include "engine/scene/Template.h"

static constexpr std::string_view SCENE_FOLDER = "scenes";
static constexpr std::string_view SCENE_ENDINGS[] = {".yaml"};

SceneLoad::SceneLoad(const std::string& name)
{
    const auto file = Resources::Find(SCENE_FOLDER, name, SCENE_ENDINGS);
    if (file.empty())
        throw ParseError("There is no scene '" + name + "'");
    m_Reading = std::async(std::launch::async, ReadFiles, file);
}

static void ReadTemplates(const DataNode& node, std::vector<std::shared_ptr<const DataNode>>& files)
{
    using Kind = AssetKind<Template>;
    const auto* names = node.Find("template");
    for (const auto& name : names ? names->Each() : std::span<const DataNode>())
    {
        const auto file = Resources::Find(Kind::FOLDER, name.Text, Kind::ENDINGS);
        const auto data = file.empty() ? nullptr : DataNode::ReadFile(file);
        if (!data || std::ranges::find(files, data) != files.end())
            continue;
        files.push_back(data);
        ReadTemplates(*data, files);
    }
    for (const auto& item : node.Items)
        ReadTemplates(item, files);
}

SceneLoad::Files SceneLoad::ReadFiles(const std::filesystem::path& file)
{
    const auto scene = DataNode::ReadFile(file);
    Files files{scene};
    ReadTemplates(*scene, files);
    return files;
}

bool SceneLoad::IsDone() const
{
    if (m_Error)
        std::rethrow_exception(m_Error);
    return m_State == State::Running;
}

void SceneLoad::Build()
{
    m_Reading.wait();
    while (m_State != State::Ready)
    {
        GoOn(INFINITY);
        if (m_Error)
            std::rethrow_exception(m_Error);
    }
}

/// Frees files on another thread: those of a large scene take longer than a frame has time.
static void FreeElsewhere(std::vector<std::shared_ptr<const DataNode>> files)
{
    static std::future<void> s_Freeing; // no load waits for the end of its own
    s_Freeing = std::async(std::launch::async, [files = std::move(files)]() mutable { files.clear(); });
}

bool SceneLoad::GoOn(double seconds)
{
    try
    {
        if (m_State == State::Reading && m_Reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
        {
            m_Files = m_Reading.get();
            m_Builder.emplace(*m_Scene, m_Files.front());
            m_State = State::Building;
        }
        else if (m_State == State::Building && m_Builder->Build(seconds))
        {
            m_Builder.reset();
            FreeElsewhere(std::move(m_Files));
            m_State = State::Ready;
        }
        else
            return m_State == State::Ready;
    }
    catch (...)
    {
        m_Error = std::current_exception();
    }
    return false;
}
