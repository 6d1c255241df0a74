#pragma once

#include "core/util/LimitedQueue.h"
#include "core/util/MonoSingleton.h"

namespace Realtime
{
class Peer;
}

/// A window with the figures of the link to the room service, while the game's client is in debug mode. It keeps those
/// of the last second, and posts them to the developers.
class PeerDebugger : public MonoSingleton<PeerDebugger>
{
public:
    /// Takes the link of the game's client, if that is in debug mode.
    void Initialize();

    /// Posts the history, unless a post is on its way.
    void PostReport();

    DESCRIBE_AFTER(MonoSingleton, PeerDebugger, m_TurnsDebugModeOn)

private:
    enum class Section
    {
        None,
        Log,
        Details,
        Settings
    };

    /// The figures of one moment, as lines.
    struct PeerStatistics
    {
        /// All lines, after one that names the moment between these marks.
        std::vector<std::string> Lines(std::string_view mark) const;

        std::string ServerTime, LastSocketReceived, Total, Average, PingStats, LongestDelta, Events;
    };

    void OnDisable() override;
    void OnUpdate() override;
    void OnGUI() override;

    Task StartPostReport(std::string report);

    bool IsBound() const;
    PeerStatistics Measure() const;
    void DrawLog() const;
    void DrawStatistics() const;
    void DrawButtons();
    void DrawSwitch(Section section, const std::string& name);

    bool m_TurnsDebugModeOn = false; ///< with all statistics, and binds itself, as soon as the game has a client
    std::shared_ptr<Realtime::Peer> m_PhotonPeer;
    PeerStatistics m_Now;
    LimitedQueue<PeerStatistics> m_PeerStatsQueue{5};
    float m_Timer = 0; ///< seconds since the last snapshot
    Section m_Open = Section::None;
    bool m_IsReportPosting = false;
};
