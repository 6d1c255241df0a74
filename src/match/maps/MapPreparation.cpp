#include "match/maps/MapPreparation.h"

#include "engine/base/Clock.h"
#include "engine/model/Model.h"
#include "engine/render/Display.h"
#include "engine/render/world/LightGrid.h"
#include "engine/scene/DataReader.h"
#include "match/maps/MapPlan.h"

static constexpr std::string_view READ_ELSEWHERE[] = {"Light", "Parts", "Places", "Shots"};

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

MapPreparation::MapPreparation(std::string_view map)
    : m_Known(Resources::FindLoaded(AssetKind<MapPlan>::FOLDER, map))
    , m_File(Resources::Find(AssetKind<MapPlan>::FOLDER, map, AssetKind<MapPlan>::ENDINGS))
{
    s_Present = this;
    if (!m_Known && !m_File.empty() && !Clock::IsHeld()) // else it would take chance numbers of frames
        m_Built = std::async(std::launch::async, Build, m_File, Display::Number() != 0);
}

MapPreparation::~MapPreparation()
{
    s_Present = nullptr;
}

bool MapPreparation::IsDone() const
{
    return !m_Built.valid() || m_Built.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

Setting MapPreparation::Take(const std::filesystem::path& file)
{
    const bool isPrepared = s_Present && s_Present->m_Built.valid() && s_Present->m_File == file;
    return isPrepared ? s_Present->m_Built.get() : Build(file, false);
}
