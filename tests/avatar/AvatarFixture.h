#pragma once

#include "avatar/camera/GameCamera.h"
#include "avatar/motor/CharacterMotor.h"
#include "combat/CombatFixture.h"
#include "core/settings/Settings.h"
#include "core/util/Spatial.h"
#include "engine/input/InputFeed.h"
#include "engine/physics/Physics.h"
#include "net/protocol/CustomProperties.h"
#include "web/cache/GameDataManager.h"

/// A match on a bare floor in which the local player stands with a rifle, and bodies fall.
class AvatarFixture : public CombatFixture
{
protected:
    explicit AvatarFixture(bool hasEngine = false) : CombatFixture(hasEngine)
    {
        if (!hasEngine)
            Frame::Add(FrameStep::Physics, Physics::Step);
        Tuning("northwind").MovementModifier = 1;
        GameDataManager::GetCharacterProperties({"ranger", "", 1})->Mobility = 1;
        Arm("northwind");
        Pass(1);
    }

    static CharacterMotor& Motor() { return *CharacterMotor::Instance(); }
    static InputManager& Controls() { return *InputManager::Instance(); }
    static SceneObject& View() { return GameCamera::Instance()->Object(); }

    /// Where the player looks, in degrees to the right and down.
    static glm::vec2 Look()
    {
        const glm::vec3 angles = Spatial::EulerAngles(Controls().Rotation());
        return {Spatial::Signed(angles.y), Spatial::Signed(angles.x)};
    }

    glm::vec3 Feet() const { return m_Me->Feet->Position(); }

    /// Puts the player somewhere, looking along z.
    void Teleport(const glm::vec3& place) const { m_Me->TeleportPlayer(place, 0, true); }

    void Affect(BaseAvatar& avatar, const std::string& source, EffectType effect, float magnitude = 1,
                int32_t milliseconds = 3000) const
    {
        avatar.ReceivedEffect({source, effect, magnitude, m_Match->RoomTime() + milliseconds});
    }

    static void Kill(BaseAvatar& victim, uint8_t attacker, PlayerDeathType type = PlayerDeathType::Killed)
    {
        victim.PlayerDied({type, victim.PhotonNumber(), attacker, 0, BodyPart::UpperBody, {0, 0, 10}});
    }

    void SetMode(GameMode mode) const { m_Room->CustomProperties = {{CustomRoomProperties::GameMode, mode}}; }
};
