#include "match/maps/MapPreparation.h"

#include "engine/base/Clock.h"
#include "engine/model/Model.h"
#include "engine/render/Display.h"
#include "engine/render/Screen.h"
#include "engine/render/world/LightGrid.h"
#include "engine/render/world/WorldRenderer.h"
#include "engine/scene/DataReader.h"
#include "match/maps/MapPlan.h"

static constexpr std::string_view READ_ELSEWHERE[] = {"Light", "Parts", "Places", "Shots"};

static constexpr double WORKING_TIME = 0.005; ///< of each frame, in seconds

static MapPreparation* s_Present = nullptr;

// Not through the assets that the game shares: those belong to the main thread.
static Setting Build(const std::filesystem::path& file, bool isDrawn)
{
    const auto data = DataNode::ReadFile(file);
    Setting setting;
    DataReader().ReadFields(*data, TypeOf<Setting>(), &setting, READ_ELSEWHERE);
    setting.Parts = std::make_shared<const Model>(Model::Read(data->Get("Parts", DataNode::Kind::List)));
    if (isDrawn)
        setting.SoftLight = std::make_shared<const LightGrid>(*setting.Parts, Bounds{setting.Low, setting.High});
    return setting;
}

MapPreparation::MapPreparation(std::string map)
    : m_Map(std::move(map))
    , m_Plan(std::static_pointer_cast<const MapPlan>(Resources::FindLoaded(AssetKind<MapPlan>::FOLDER, m_Map)))
{
    s_Present = this;
    if (!m_Plan)
        m_File = Resources::Find(AssetKind<MapPlan>::FOLDER, m_Map, AssetKind<MapPlan>::ENDINGS);
    if (!m_File.empty() && !Clock::IsHeld()) // else it would take chance numbers of frames
        m_Built = std::async(std::launch::async, Build, m_File, Display::Number() != 0);
}

MapPreparation::~MapPreparation()
{
    if (s_Present == this)
        s_Present = nullptr;
}

bool MapPreparation::GoOn()
{
    if (Clock::IsHeld())
        return true;
    bool isReady = true; // also after an error, and while nobody may draw: the first picture then makes up for it
    if (Display::Number() && !Screen::IsHidden)
        Guard(nullptr,
              [&] { isReady = WorldRenderer::Shared().Prepare(m_Plan ? &*m_Plan->Scenery : nullptr, WORKING_TIME); });
    if (!isReady)
        return false;
    if (m_File.empty())
        return true;
    if (!m_Built.valid() || m_Built.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
    {
        m_Plan = Resources::Load<MapPlan>(m_Map);
        m_File.clear();
    }
    return false;
}

Setting MapPreparation::Take(const std::filesystem::path& file)
{
    const bool isPrepared = s_Present && s_Present->m_Built.valid() && s_Present->m_File == file;
    return isPrepared ? s_Present->m_Built.get() : Build(file, false);
}
