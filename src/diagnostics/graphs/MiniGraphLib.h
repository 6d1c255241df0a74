#pragma once

#include "core/util/LimitedQueue.h"
#include "engine/render/Texture.h"
#include "engine/scene/Component.h"

/// A small graph in the lower right corner of the screen, with a bar for the values of each interval. Several stand
/// above each other; the key N hides them.
class MiniGraphLib : public Component
{
public:
    /// What a bar makes of the values of its interval.
    enum class GraphValueType
    {
        ValueSum,
        ValueMax
    };

    int32_t QueueLength = 100; ///< how many bars it keeps; a change empties it

    /// Takes a value, or the squared length of a vector.
    void AddValue(float value);
    void AddValue(const glm::vec3& vector, bool ignoreHeight);

    void SetUpdateRate(int32_t seconds) { m_UpdateInterval = static_cast<float>(seconds); }
    void SetGraphType(GraphValueType type) { m_GraphValueType = type; }
    void SetName(std::string name) { m_GraphName = std::move(name); }

    /// Writes the latest values, as they came, to a file of its name in the data folder.
    void DumpToCSV() const;

    DESCRIBE_AFTER(Component, MiniGraphLib, QueueLength, m_UpdateInterval, m_GraphName)

private:
    struct Packet
    {
        float Timestamp = 0; ///< in game time
        uint32_t Frame = 0;
        float Value = 0;
    };

    static constexpr int HISTORY_LENGTH = 50'000;

    void OnStart() override;
    void OnUpdate() override;
    void OnGUI() override;
    void OnDestroy() override;

    /// Takes its place above the graphs that there are.
    void AddGraph();
    void Enqueue(float bar);
    void CalculateMaxAndAvg();
    void DrawCaption(float width) const;
    void DrawBars() const;

    GraphValueType m_GraphValueType = GraphValueType::ValueSum;
    float m_UpdateInterval = 0.2f; ///< seconds
    std::string m_GraphName;       ///< that of its object unless set
    Asset<Texture> m_Block;
    LimitedQueue<float> m_Bars{QueueLength};
    std::vector<float> m_ValueQueue; ///< of the present interval
    LimitedQueue<Packet> m_ValueHistory{HISTORY_LENGTH};
    float m_MaxValue = 0;
    float m_MinValue = 0;
    float m_AvgValue = 0;
    float m_LastUpdate = 0; ///< seconds since the last bar
    bool m_IsVisible = true;
};
