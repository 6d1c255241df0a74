/*
 * Health and knockdown events of the local player light the groups whose range fits the damage and
 * play a sound; a loss of health with a known dealer also aims the arrow. OnUpdate then fades
 * both. The arrow's strength is kept in m_IndicatorAlpha, while each group's lives in its own
 * CanvasGroup. A respawn clears everything.
 */
#include "hud/health/LocalDamageIndicatorUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "core/flow/GameManager.h"
#include "core/sound/AudioManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"

static constexpr float HEARD_WITHIN = 100; ///< metres
static constexpr int32_t KNOCKDOWN_DAMAGE = 100;
// Falling by 0.5 a second, the arrow is opaque for two seconds and fades for two more while the
// player is in play.
static constexpr float FULL_STRENGTH = 2;
static constexpr float ARROW_FADE = 0.5f; ///< in each second
static constexpr float EDGE_FADE = 2;
static constexpr float KEPT_OUT_OF_PLAY = 0.7f; ///< of the arrow's strength, in each frame

/// The local avatar, if this is its number.
static Ref<LocalAvatar> FindMe(uint8_t photonNumber)
{
    const auto game = GameManager::GameState();
    return game->IsMe(photonNumber) ? game->MyAvatar : nullptr;
}

void LocalDamageIndicatorUIViewController::UpdateDamageIndicator(Ref<SceneObject> origin)
{
    m_IndicatorAlpha = FULL_STRENGTH;
    m_DamageOriginPos = origin;
}

void LocalDamageIndicatorUIViewController::OnStart()
{
    BaseUIViewController::OnStart();
    HideDisplayGroups();
}

void LocalDamageIndicatorUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    // While the view is hidden nothing fades; it goes on from the same strength later.
    if (!IsShown())
        return;
    ReduceAlpha();
    // Set before the test below, so that the last value, 0 or less, still reaches the arrow and no
    // faint rest of it stays.
    m_DamageIndicator->SetAlpha(m_IndicatorAlpha);
    if (m_IndicatorAlpha <= 0)
        return;
    const auto game = GameManager::GameState();
    m_IndicatorAlpha -= ARROW_FADE * Time::Delta;
    // Applied per frame, not per second: 2 becomes about 1.4, then about 0.98.
    if (!game->IsPlayingPlayerState())
        m_IndicatorAlpha *= KEPT_OUT_OF_PLAY;
    // Without an avatar or an origin the arrow keeps its last angle while it fades.
    if (game->MyAvatar && m_DamageOriginPos)
        PointFrom(*game->MyAvatar);
}

void LocalDamageIndicatorUIViewController::PointFrom(const BaseAvatar& avatar) const
{
    const auto way = (m_DamageOriginPos->Position() - avatar.Body->Position()) * glm::vec3(1, 0, 1);
    // Someone exactly above or below leaves a zero vector, which cannot be normalised.
    const auto direction = way == glm::vec3(0) ? way : normalize(way);
    const auto forward = avatar.Feet->Forward();
    // The cross product tells the side, the dot product how far round: straight ahead gives 0
    // degrees, sideways 90, behind 180. Between these it is an approximation, as 60 degrees off
    // gives 45.
    const float quarter = cross(forward, direction).y > 0 ? -90 : 90;
    m_DamageIndicator->Object().SetLocalAngles({0, 0, (1 - dot(forward, direction)) * quarter});
}

void LocalDamageIndicatorUIViewController::OnPlayerHealth(const PlayerHealthEvent& event)
{
    const auto me = FindMe(event.PhotonNumber);
    if (!me || event.HealthDelta >= 0)
        return;
    // The ranges hold positive amounts, so a change of -30 is looked up as 30.
    ShowDamageGroup(-event.HealthDelta);
    AudioManager::Instance()->PlayRandomSFX(m_DamageGrunts, me->Object().Position(), HEARD_WITHIN);
    // A dealer who is not found leaves the arrow as it was.
    if (const auto dealer = GameManager::GameState()->FindAvatar(event.DealerPhotonNumber))
        UpdateDamageIndicator(dealer->Body);
}

void LocalDamageIndicatorUIViewController::OnPlayerKnockdown(const PlayerKnockdownEvent& event)
{
    const auto me = FindMe(event.PhotonNumber);
    if (!me)
        return;
    ShowDamageGroup(KNOCKDOWN_DAMAGE);
    AudioManager::Instance()->PlaySFX(m_KnockdownGrunt, me->Object().Position(), HEARD_WITHIN);
}

void LocalDamageIndicatorUIViewController::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    if (FindMe(event.PhotonNumber))
        HideDisplayGroups();
}

void LocalDamageIndicatorUIViewController::ShowDamageGroup(int32_t damage) const
{
    // Ranges may overlap, and then several groups light up; damage outside them all lights none.
    for (const auto& [least, most, group] : m_DamageDisplayGroups)
        if (damage >= least && damage <= most)
            group->SetAlpha(1);
}

void LocalDamageIndicatorUIViewController::HideDisplayGroups()
{
    m_IndicatorAlpha = 0;
    m_DamageOriginPos = {};
    m_DamageIndicator->SetAlpha(0);
    for (const auto& each : m_DamageDisplayGroups)
        each.m_DisplayGroup->SetAlpha(0);
}

void LocalDamageIndicatorUIViewController::ReduceAlpha() const
{
    for (const auto& each : m_DamageDisplayGroups)
        each.m_DisplayGroup->SetAlpha(each.m_DisplayGroup->Alpha() - EDGE_FADE * Time::Delta);
}

COMPONENT(LocalDamageIndicatorUIViewController)
