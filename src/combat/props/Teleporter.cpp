/*
 * Moves the local player to a target by way of the room. Entering the volume only sends a request;
 * Teleport then shows the effect at both ends and, for the local player, moves him behind a short
 * fade. Value describes the destination as JSON.
 */
#include "combat/props/Teleporter.h"

#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/effects/Effects.h"
#include "core/flow/GameManager.h"
#include "core/util/AngleConversion.h"
#include "core/util/Spatial.h"
#include "engine/base/Json.h"
#include "engine/scene/ComponentClass.h"
#include "match/flow/MultiplayerGameState.h"
#include "ui/modals/ScreenFaderUIViewController.h"
#include "web/records/Maps.h"
#include "web/records/RecordKeys.h"

static constexpr auto EFFECT = "TeleporterTrigger";
static constexpr float FADE_SECONDS = 0.1f;
static const Colour WHITE;

void Teleporter::Teleport(uint8_t photonNumber) const
{
    Effects::Show(EFFECT, Object().Position());
    Effects::Show(EFFECT, m_Target->Position());
    // Other players get the effects alone, as does a teleporter that isn't of the Normal type.
    if (m_TeleportType != TeleportType::Normal || !GameManager::GameState()->IsMe(photonNumber))
        return;
    // Position and yaw are copied, so the fader can run this later without needing the teleporter.
    const auto arrive = [position = m_Target->Position(), yaw = AngleConversion::Angle2Byte(TargetYaw())] {
        // Checked on arrival, since the player may have died or gone during the fade; the screen
        // is cleared either way.
        if (const auto me = GameManager::GameState()->MyAvatar; me && !me->IsDead)
            me->TeleportPlayer(position, yaw, true);
        ScreenFaderUIViewController::Instance()->FadeToClear(FADE_SECONDS);
    };
    ScreenFaderUIViewController::Instance()->FadeToColorAndInvoke(arrive, WHITE, FADE_SECONDS);
}

std::string Teleporter::Value() const
{
    const Models::TeleportDestination destination{EnumName(m_TeleportType), static_cast<int32_t>(TargetYaw()),
                                                  m_Target->Position()};
    return WriteWebJson(destination, RECORD_KEYS);
}

void Teleporter::OnPlayerEnter()
{
    // The motor is tested first, so that an entry with it disabled doesn't set the flag. While the
    // flag is set, another entry sends no second request.
    if (!CharacterMotor::Instance()->IsEnabled() || std::exchange(m_IsPlayerTeleporting, true))
        return;
    if (const auto room = MultiplayerGameState::CurrentRoom())
        room->SendPropTeleporterTeleport(Id);
}

float Teleporter::TargetYaw() const
{
    return Spatial::EulerAngles(m_Target->Rotation()).y;
}

COMPONENT(Teleporter)
