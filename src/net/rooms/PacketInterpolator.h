#pragma once

#include "core/util/LimitedQueue.h"
#include "net/protocol/PlayerModels.h"

/// Shows a remote player's movement without jumps and without a delay, from the latest samples that the room has
/// relayed. It keeps more of them the later they come; past the newest, it carries the movement on for a while.
class PacketInterpolator
{
public:
    /// Where a player is and how fast he moves, in units per second; angles are in degrees.
    struct Packet
    {
        glm::vec3 Position;
        float HorizontalRotation = 0;
        float VerticalRotation = 0;
        glm::vec3 Velocity;
        uint32_t Time = 0; ///< of the room, in milliseconds

        /// The packet as a developer reads it.
        std::string ToText() const;
    };

    /// Forgets all samples and begins with this one.
    void Reset(const PhotonCharacterState& state);

    /// Takes the next sample.
    void Add(const PhotonCharacterState& state);

    /// What to show in this frame, for a time of the room; there must have been a sample.
    const Packet& GetPacket(uint32_t renderTime);

private:
    static constexpr int MINIMUM_BUFFER_CAPACITY = 3;
    static constexpr int MAXIMUM_BUFFER_CAPACITY = 10;
    static constexpr int PACKET_GROWTH_WINDOW = 5;     ///< samples to hold when the newest is of the time shown
    static constexpr int MAXIMUM_TRANSITION_STEPS = 5; ///< frames
    static constexpr float DAMPING = 4; ///< of the way to the right pose: per second while it's guessed, else per step

    // Milliseconds.
    static constexpr uint32_t MAXIMUM_EXTRAPOLATION = 500;
    static constexpr int SAMPLE_SPACING = 50;
    static constexpr uint32_t LONGEST_DELAY = 250; ///< of the oldest sample behind the time shown

    const Packet& Newest() const { return m_Packets[m_Packets.Count() - 1]; }
    void AdaptCapacity(uint32_t renderTime);
    Packet ExtrapolatePacket(uint32_t renderTime) const;
    Packet InterpolatePacket(uint32_t renderTime) const;

    LimitedQueue<Packet> m_Packets{MINIMUM_BUFFER_CAPACITY, MINIMUM_BUFFER_CAPACITY, MAXIMUM_BUFFER_CAPACITY};
    Packet m_LastPacket;
    Packet m_LastExtrapolatedPacket;
    int m_TransitionStep = 0; ///< frames in which the pose is still led back to the samples
};
