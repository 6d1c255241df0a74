/*
 * Measures frame times while a camera glides from one view point to the next. Prepare collects the
 * points, sets up the camera and, after a short wait, leaves the tester idle with its buttons on
 * show. BeginTour clears the old figures and starts the run, OnUpdate files each frame's time
 * under the current point, and CreateReport sums them up and posts the text. The idle flag is
 * static, so all testers share it.
 */
#include "diagnostics/performance/PerfTester.h"

#include "combat/props/SpawnPoint.h"
#include "core/reports/ReportTexts.h"
#include "core/settings/Settings.h"
#include "core/util/Spatial.h"
#include "engine/audio/AudioListener.h"
#include "engine/gui/Gui.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/world/Camera.h"
#include "match/maps/MapBuilder.h"
#include "web/client/WebClient.h"

static constexpr float WAIT_AT_POINT = 2; ///< seconds
static constexpr float SECONDS_TO_START = 1;
static constexpr int CAMERA_DEPTH = 100;  ///< above the game's own
static constexpr float EYE_HEIGHT = 1.6f; ///< metres

// Only the place and direction are handed over; the other members return to their defaults, which
// empties the frames and zeroes the sums.
void PerfTester::ViewPoint::Reset()
{
    *this = {Position, Rotation};
}

// TotalTime is added to, not set anew, so this may run once per Reset. The flag in CreateReport
// sees to that. For example, 120 frames in 2 seconds give about 0.0167 seconds per frame and 60
// frames per second.
void PerfTester::ViewPoint::Summarize()
{
    TotalFrames = static_cast<int32_t>(FrameTimes.size());
    for (const auto& [frame, seconds] : FrameTimes)
        TotalTime += seconds;
    // Leaves the averages at 0 and avoids a division by zero when the point has no frames.
    if (TotalTime <= 0)
        return;
    AverageTimePerFrame = TotalTime / static_cast<float>(TotalFrames);
    AverageFramesPerSec = 1 / AverageTimePerFrame;
}

void PerfTester::SetSpawnPoints(const std::vector<Ref<SpawnPoint>>& spawnPoints)
{
    for (const auto& point : spawnPoints)
        m_ViewPoints.push_back({point->Object().Position(), point->Object().Rotation()});
}

// Scene marks are used as they stand. Places of a plan are raised to eye height, and their yaw is
// turned from degrees into radians.
void PerfTester::FindViewPoints()
{
    SetSpawnPoints(Scenes::FindAll<SpawnPoint>());
    for (const auto& map : Scenes::FindAll<MapBuilder>())
        for (const auto& spawns : map->Plan->Places.Spawns)
            for (const auto& place : spawns.At)
                m_ViewPoints.push_back({place.Position() + Spatial::UP * EYE_HEIGHT,
                                        glm::angleAxis(glm::radians(static_cast<float>(place.Yaw)), Spatial::UP)});
}

void PerfTester::OnStart()
{
    Component::OnStart();
    StartTask(Prepare());
}

Task PerfTester::Prepare()
{
    // Keeps OnUpdate from recording frames before the camera exists.
    s_IsDone = true;
    if (m_UsesAllSpawnPoints)
        FindViewPoints();
    Object().Add<AudioListener>();
    m_Camera = SceneObject::Create("MainCamera", &Object());
    m_Camera->Add<Camera>()->Depth = CAMERA_DEPTH;
    // Glide takes a remainder by the number of points, so it must not run on an empty list.
    if (!m_ViewPoints.empty())
        Glide();
    co_await Seconds(SECONDS_TO_START);
    // Points added during the wait count here too. Without points the flag turns false, which
    // hides the buttons, while OnUpdate still stops at its own check for an empty list.
    s_IsDone = !m_ViewPoints.empty() && m_Camera;
}

void PerfTester::OnUpdate()
{
    Component::OnUpdate();
    if (s_IsDone || m_ViewPoints.empty())
        return;
    if (m_Timer < WAIT_AT_POINT)
        m_Timer += Time::Delta;
    else
    {
        m_Timer = 0;
        // With 3 points the run ends at index 2. The index then stays there, as the next line adds
        // 1 only while the tour goes on, so it never leaves the list.
        s_IsDone = m_CurrentPoint + 1 == m_ViewPoints.size();
        m_CurrentPoint += !s_IsDone;
    }
    Glide();
    // Comes after the switch, so the frame that changes points counts for the new one.
    m_ViewPoints[m_CurrentPoint].FrameTimes[Time::Frame] = Time::Delta;
}

void PerfTester::Glide() const
{
    const auto& from = m_ViewPoints[m_CurrentPoint];
    // The last point leads back to the first; a single point leads to itself and the camera stands
    // still.
    const auto& to = m_ViewPoints[(m_CurrentPoint + 1) % m_ViewPoints.size()];
    // The timer may pass the wait by part of a frame, hence the limit of 1. At 0.5 of 2 seconds
    // the share is 0.25.
    const float share = std::min(m_Timer / WAIT_AT_POINT, 1.0f);
    m_Camera->SetPosition(mix(from.Position, to.Position, share));
    m_Camera->SetRotation(slerp(from.Rotation, to.Rotation, share));
}

void PerfTester::OnGUI()
{
    Component::OnGUI();
    if (!s_IsDone)
        return;
    if (Gui::Button("Start", {.At = {{10, 10, 100, 100}}}))
        BeginTour();
    if (Gui::Button("Report", {.At = {{110, 10, 100, 100}}}))
        CreateReport();
}

void PerfTester::BeginTour()
{
    std::ranges::for_each(m_ViewPoints, &ViewPoint::Reset);
    s_IsDone = m_IsReportCreated = false;
    m_CurrentPoint = 0;
    m_Timer = 0;
}

void PerfTester::CreateReport()
{
    // Further calls do nothing until BeginTour clears the flag.
    if (std::exchange(m_IsReportCreated, true))
        return;
    const auto count = m_ViewPoints.size();
    // The heading gives the planned length, not the measured one: 5 points read "5p/2s/10s".
    auto text = Format("*Map Performance Test*\n{0}, {1}p/{2}s/{3}s\n", ReportTexts::Escape(Object().Name), count,
                       WAIT_AT_POINT, static_cast<float>(count) * WAIT_AT_POINT);
    for (int index = 0; auto& point : m_ViewPoints)
    {
        point.Summarize();
        text += Format("[{0}] {1:N2}secs, {2}frames, {3:N2}ms, {4:N2}fps\n", index++, point.TotalTime,
                       point.TotalFrames, point.AverageTimePerFrame * 1000, point.AverageFramesPerSec);
    }
    const auto& settings = *Settings::Deployment();
    WebClient::Instance()->PostToSlack(
        settings.PerformanceWebHook, {text, settings.PerformanceChannel, settings.ReportUsername, settings.ReportIcon});
}

COMPONENT(PerfTester)
