#include "diagnostics/graphs/MiniGraphLib.h"

#include "engine/device/Device.h"
#include "engine/gui/Gui.h"
#include "engine/input/Input.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"

static constexpr float BAR_HEIGHT = 24;
static constexpr float BAR_WIDTH = 2;
static constexpr float BAR_STEP = BAR_WIDTH + 1;
static constexpr float CAPTION_HEIGHT = 22;

static constexpr Colour FAINT{1, 1, 1, 0.3f};

/// The colour of a bar, and the share of the height up to which it holds.
static constexpr std::pair<float, Colour> LEVELS[] = {{0.75f, {0, 1, 0}}, {0.9f, {1, 1, 0}}, {INFINITY, {1, 0, 0}}};

static std::vector<const MiniGraphLib*> s_Graphs; ///< from the bottom up

void MiniGraphLib::AddValue(float value)
{
    m_ValueQueue.push_back(value);
    m_ValueHistory.Enqueue({static_cast<float>(Time::Now), Time::Frame, value});
}

void MiniGraphLib::AddValue(const glm::vec3& vector, bool ignoreHeight)
{
    const auto counted = ignoreHeight ? glm::vec3(vector.x, 0, vector.z) : vector;
    AddValue(dot(counted, counted));
}

void MiniGraphLib::OnStart()
{
    Component::OnStart();
    m_Block = std::make_shared<const Texture>(Picture{2, 2, std::vector<uint8_t>(2 * 2 * 4, 255)});
    if (m_GraphName.empty())
        m_GraphName = Object().Name;
    AddGraph();
}

void MiniGraphLib::AddGraph()
{
    s_Graphs.push_back(this);
}

void MiniGraphLib::OnDestroy()
{
    Component::OnDestroy();
    std::erase(s_Graphs, this);
}

void MiniGraphLib::OnUpdate()
{
    Component::OnUpdate();
    if (Input::WasPressed(Key::N))
        m_IsVisible = !m_IsVisible;
    if (m_Bars.Capacity() != QueueLength)
    {
        m_Bars = LimitedQueue<float>(QueueLength);
        m_MaxValue = m_MinValue = m_AvgValue = 0;
    }
    if (m_LastUpdate >= m_UpdateInterval)
    {
        float bar = 0;
        for (const float value : std::exchange(m_ValueQueue, {}))
            bar = m_GraphValueType == GraphValueType::ValueSum ? bar + value : std::max(bar, value);
        Enqueue(bar);
        m_LastUpdate = 0;
    }
    CalculateMaxAndAvg();
    m_LastUpdate += Time::Delta;
}

void MiniGraphLib::Enqueue(float bar)
{
    m_MinValue = std::min(m_MinValue, bar);
    m_Bars.Enqueue(bar);
}

void MiniGraphLib::CalculateMaxAndAvg()
{
    float sum = 0;
    float largest = 0;
    for (const float bar : m_Bars)
    {
        sum += bar;
        largest = std::max(largest, bar);
    }
    m_AvgValue = sum / static_cast<float>(std::max(m_Bars.Count(), 1));
    m_MaxValue = std::max(largest, glm::mix(m_MaxValue, largest, std::min(Time::Delta, 1.0f))); // it shrinks slowly
}

void MiniGraphLib::OnGUI()
{
    Component::OnGUI();
    if (!m_IsVisible)
        return;
    const auto screen = Gui::Screen();
    const auto floor = static_cast<float>(1 + (std::ranges::find(s_Graphs, this) - s_Graphs.begin()));
    const float width = static_cast<float>(QueueLength) * BAR_STEP + 2;
    const auto area =
        Gui::Area({screen.Width - width - 2, screen.Height - floor * (BAR_HEIGHT + 30), width, BAR_HEIGHT + 28});
    DrawCaption(width);
    DrawBars();
}

void MiniGraphLib::DrawCaption(float width) const
{
    constexpr float BUTTON_WIDTH = 44;
    if (Gui::Button("Dmp", {.At = {{width - BUTTON_WIDTH, 0, BUTTON_WIDTH, CAPTION_HEIGHT}}}))
        DumpToCSV();
    const auto letters = Gui::Monospace();
    Gui::Label(Format("{0}\nMin: {1:N2} Max: {2:N2} Avg: {3:N2}", m_GraphName, m_MinValue, m_MaxValue, m_AvgValue),
               {.At = {{2, 0, width - BUTTON_WIDTH - 2, CAPTION_HEIGHT}}});
}

void MiniGraphLib::DrawBars() const
{
    constexpr float BOTTOM = CAPTION_HEIGHT + BAR_HEIGHT + 1;
    float x = BAR_STEP * static_cast<float>(QueueLength - m_Bars.Count()) + 1;
    for (const float bar : m_Bars)
    {
        const float level = std::clamp(m_MaxValue > 0 ? bar / m_MaxValue : bar, 0.0f, 1.0f);
        const float height = std::round(level * BAR_HEIGHT);
        const auto* band = std::ranges::find_if(LEVELS, [&](const auto& each) { return !(level > each.first); });
        Gui::Picture(*m_Block, {.At = {{x, BOTTOM - height, BAR_WIDTH, std::max(height, 1.0f)}},
                                .Tint = height > 0 ? band->second : FAINT});
        x += BAR_STEP;
    }
}

void MiniGraphLib::DumpToCSV() const
{
    std::string text = "Time, Frame, Value\n";
    for (const auto& [time, frame, value] : m_ValueHistory)
        text += Format("{0}, {1}, {2}\n", time, frame, value);
    const auto& folder = Device::Current().DataFolder;
    const auto name = m_GraphName + ".csv";
    Log::Info("Saving log file " + (folder / name).string());
    DataFile(folder, name).Write(text);
}

COMPONENT(MiniGraphLib)
