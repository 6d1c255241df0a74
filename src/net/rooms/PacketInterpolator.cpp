#include "net/rooms/PacketInterpolator.h"

#include "core/util/AngleConversion.h"
#include "engine/scene/Time.h"

#include <glm/common.hpp>

/// The shorter way from one angle to another, from -180 to 180 degrees.
static float DeltaAngle(float from, float to)
{
    const float delta = glm::mod(to - from, 360.0f);
    return delta > 180 ? delta - 360 : delta;
}

/// A pose on the way from one to another; 0 is the first, 1 the second, and there is none beyond.
static PacketInterpolator::Packet Lerp(const PacketInterpolator::Packet& from, const PacketInterpolator::Packet& to,
                                       float t)
{
    t = glm::clamp(t, 0.0f, 1.0f);
    return {glm::mix(from.Position, to.Position, t),
            from.HorizontalRotation + DeltaAngle(from.HorizontalRotation, to.HorizontalRotation) * t,
            from.VerticalRotation + DeltaAngle(from.VerticalRotation, to.VerticalRotation) * t,
            glm::mix(from.Velocity, to.Velocity, t), to.Time};
}

void PacketInterpolator::Reset(const PhotonCharacterState& state)
{
    m_Packets.Clear();
    m_TransitionStep = 0;
    Add(state);
    m_LastPacket = m_LastExtrapolatedPacket = Newest();
}

void PacketInterpolator::Add(const PhotonCharacterState& state)
{
    Packet packet{state.Position, AngleConversion::Byte2Angle(state.HorizontalRotation),
                  AngleConversion::Byte2Angle(state.VerticalRotation), glm::vec3(), state.Time};
    if (m_Packets.Count() > 0)
    {
        const auto milliseconds = static_cast<int32_t>(state.Time - Newest().Time); // negative when one overtook it
        if (milliseconds > 0)
            packet.Velocity = (packet.Position - Newest().Position) / (milliseconds / 1000.0f);
    }
    m_Packets.Enqueue(packet);
}

const PacketInterpolator::Packet& PacketInterpolator::GetPacket(uint32_t renderTime)
{
    AdaptCapacity(renderTime);
    if (m_Packets.Count() == 1)
        m_LastPacket = Newest();
    else if (Newest().Time < renderTime)
    {
        m_TransitionStep = std::min(m_TransitionStep + 1, MAXIMUM_TRANSITION_STEPS);
        m_LastPacket = Lerp(m_LastPacket, ExtrapolatePacket(renderTime), Time::Delta * DAMPING);
        m_LastExtrapolatedPacket = m_LastPacket;
    }
    else if (m_TransitionStep > 0)
    {
        const float t = DAMPING / (m_TransitionStep + 1);
        m_LastPacket = Lerp(m_LastExtrapolatedPacket, InterpolatePacket(renderTime), t);
        --m_TransitionStep;
    }
    else
        m_LastPacket = InterpolatePacket(renderTime);
    return m_LastPacket;
}

/// Holds more samples when they are ahead of the time shown, since only older ones can say where the player was then,
/// and fewer when the oldest is of no use any more.
void PacketInterpolator::AdaptCapacity(uint32_t renderTime)
{
    const int64_t window = (m_Packets.Capacity() - PACKET_GROWTH_WINDOW) * SAMPLE_SPACING;
    if (renderTime < Newest().Time - window)
        m_Packets.IncreaseCapacity();
    else if (m_Packets[0].Time + LONGEST_DELAY < renderTime)
        m_Packets.DecreaseCapacity();
}

/// The last movement and turn, carried on at the same speed.
PacketInterpolator::Packet PacketInterpolator::ExtrapolatePacket(uint32_t renderTime) const
{
    const Packet& last = Newest();
    const Packet& previous = m_Packets[m_Packets.Count() - 2];
    if (last.Time == previous.Time)
        return last;

    Packet packet = last;
    packet.Time = std::min(renderTime, last.Time + MAXIMUM_EXTRAPOLATION);
    const float ratio = static_cast<float>(packet.Time - last.Time) / static_cast<float>(last.Time - previous.Time);
    packet.Position += (last.Position - previous.Position) * ratio;
    packet.HorizontalRotation += DeltaAngle(previous.HorizontalRotation, last.HorizontalRotation) * ratio;
    packet.VerticalRotation += DeltaAngle(previous.VerticalRotation, last.VerticalRotation) * ratio;
    return packet;
}

/// The pose between the two samples around a time.
PacketInterpolator::Packet PacketInterpolator::InterpolatePacket(uint32_t renderTime) const
{
    int next = m_Packets.Count();
    while (next > 0 && m_Packets[next - 1].Time > renderTime)
        --next;
    if (next == m_Packets.Count())
        return Newest();

    Packet packet = m_Packets[next];
    if (next > 0)
    {
        const Packet& previous = m_Packets[next - 1];
        packet = Lerp(previous, packet,
                      static_cast<float>(renderTime - previous.Time) / static_cast<float>(packet.Time - previous.Time));
    }
    packet.Time = renderTime;
    return packet;
}

std::string PacketInterpolator::Packet::ToText() const
{
    const auto text = [](const glm::vec3& vector) {
        return Format("({0:F1}, {1:F1}, {2:F1})", vector.x, vector.y, vector.z);
    };
    return Format("Position:{0}, HorizontalRotation:{1}, VerticalRotation:{2}, Velocity:{3}, Time:{4}", text(Position),
                  HorizontalRotation, VerticalRotation, text(Velocity), Time);
}
