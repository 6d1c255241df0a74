#include "combat/bullets/GeneralBullet.h"

#include "avatar/body/CharacterLimb.h"
#include "avatar/motor/CharacterMotor.h"
#include "avatar/players/LocalAvatar.h"
#include "combat/bullets/BulletCurve.h"
#include "combat/bullets/BulletImpact.h"
#include "combat/bullets/Targets.h"
#include "combat/effects/Effects.h"
#include "combat/props/PropBase.h"
#include "core/flow/GameManager.h"
#include "core/sound/AudioManager.h"
#include "core/util/Spatial.h"
#include "engine/base/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Time.h"
#include "engine/world/LineRenderer.h"

static constexpr float HIGHEST_PITCH = 1.5f;
static constexpr float RICOCHET_GAP_METRES = 0.001f; ///< from the wall, so that it isn't met again
static constexpr float CURVE_SLOWDOWN = 3;
static constexpr float CURVE_END_SHARE = 0.9f; ///< from there on its direction is that of the arrival

void GeneralBullet::OnCreate()
{
    m_Audio = Object().Get<AudioSource>();
    for (const auto& line : Object().GetAll<LineRenderer>())
        m_Trails.push_back({line, line->Colours});
}

void GeneralBullet::Initialize(bool isSimulated, float rangeInMeters, float spread, Ref<BaseAvatar> target,
                               BodyPart bodyPart)
{
    m_IsSimulated = isSimulated;
    m_Range = rangeInMeters;
    m_Spread = spread;
    m_TargetAvatar = target;
    m_BodyPart = bodyPart;
    m_Active = false;
    m_CurrentTime = 0;
    for (const auto& [line, colours] : m_Trails)
    {
        line->Colours = colours;
        line->Points.assign(2, Object().Position());
    }
    ShowFlying(true);
    StartTask(StartBullet());
}

void GeneralBullet::OnUpdate()
{
    if (!m_Active)
        return;
    m_CurrentTime += Time::Delta;
    m_Active = m_CurrentTime < m_TrailFadeTime;
    for (const auto& [line, colours] : m_Trails)
        line->Colours = Faded(colours, m_Active ? 1 - m_CurrentTime / m_TrailFadeTime : 0);
}

Task GeneralBullet::StartBullet()
{
    co_await EndOfFrame();
    co_await EndOfFrame();
    if (m_TargetAvatar)
        co_await StartSmartBullet();
    else
        co_await StartHitscanBullet();
    ShowFlying(false);
    Activate();
    co_await Effects::RecycleAfter(&Object(), m_TrailFadeTime);
}

Task GeneralBullet::StartHitscanBullet()
{
    const auto points = DoHitscan();
    for (const auto& point : points)
    {
        Object().SetRotation(Spatial::LookRotation(point - Object().Position()));
        for (bool hasArrived = false; !hasArrived;)
        {
            const auto way = point - Object().Position();
            const float step = Time::Delta * m_BulletTravelTime;
            hasArrived = glm::length(way) <= step;
            MoveTo(Object().Position() + Spatial::ClampLength(way, step));
            co_await EndOfFrame();
        }
        if (&point != &points.back())
            BendTrail();
    }
}

Task GeneralBullet::StartSmartBullet()
{
    const auto start = Object().Position();
    const auto end = HitLockedTarget();
    const BulletCurve curve(Object(), end);
    const float flightTime = glm::distance(start, end) / (m_BulletTravelTime / CURVE_SLOWDOWN);
    PlayImpactSound();
    BulletImpact::Instance()->AddImpact(end, start - end, ImpactEffect::Blood);

    for (float timer = 0; timer < flightTime;)
    {
        co_await EndOfFrame();
        timer += Time::Delta;
        const auto next = curve.At(std::min(timer / flightTime, 1.0f));
        Object().SetRotation(Spatial::LookRotation(next - Object().Position()));
        MoveTo(next);
        BendTrail();
    }
    Object().SetRotation(Spatial::LookRotation(end - curve.At(CURVE_END_SHARE)));
    if (!m_PiercingBullet)
        co_return;
    m_IsSimulated = true;
    co_await StartHitscanBullet();
}

glm::vec3 GeneralBullet::HitLockedTarget()
{
    const auto body = m_TargetAvatar->Body->Position();
    if (m_IsSimulated || m_TargetAvatar->IsDead)
        return body;
    const auto limb = m_TargetAvatar->GetLimb(m_BodyPart);
    if (!limb)
    {
        Log::Warning(Format("SmartBullet Failed. {0} CharacterLimb was null.", m_BodyPart), this);
        return body;
    }
    limb->OnHit();
    OnAvatarHit(*m_TargetAvatar);
    return limb->Object().Position();
}

std::vector<glm::vec3> GeneralBullet::DoHitscan()
{
    auto origin = Object().Position();
    auto direction = Object().Forward();
    if (!m_IsSimulated)
    {
        const auto& head = *CharacterMotor::Instance()->Head();
        const auto aside = Spatial::AngleAxis(Random::Range(-m_Spread, m_Spread), head.Up());
        origin = head.Position();
        direction = Spatial::AngleAxis(Random::Range(0.0f, 360.0f), head.Forward()) * aside * head.Forward();
    }

    std::vector<glm::vec3> points;
    for (float remaining = m_Range; remaining > 0 && std::ssize(points) <= m_Ricochets;)
    {
        const auto wall = Physics::Raycast(origin, direction, remaining, Targets::WALLS);
        const float reach = wall ? wall->Distance : remaining;
        if (m_PiercingBullet)
            HitTargets(Physics::RaycastAll(origin, direction, reach, Targets::ALL));
        else if (const auto nearest = Physics::Raycast(origin, direction, reach, Targets::ALL))
            HitTargets({*nearest});
        points.push_back(origin + direction * reach);
        if (!wall)
            break;

        if (points.size() == 1)
            PlayImpactSound();
        BulletImpact::Instance()->AddImpact(*wall);
        remaining -= reach;
        origin = wall->Point + wall->Normal * RICOCHET_GAP_METRES;
        direction = glm::reflect(direction, wall->Normal);
    }
    return points;
}

void GeneralBullet::HitTargets(const std::vector<Hit>& hits)
{
    std::vector<const Component*> seen;
    for (const auto& hit : hits)
    {
        const auto& object = hit.Struck->Object();
        const auto avatar = object.GetAbove<BaseAvatar>();
        const Component* const whole = avatar ? static_cast<Component*>(avatar.Get()) : object.Get<PropBase>().Get();
        if ((avatar && Spares(*avatar)) || (whole && std::ranges::find(seen, whole) != seen.end()))
            continue;
        seen.push_back(whole);
        const auto damageable = object.Get<IDamageable>();
        if (!damageable)
            continue;

        BulletImpact::Instance()->AddImpact(hit, !avatar || !avatar->HasEffect(EffectType::Invulnerability));
        if (m_IsSimulated)
            continue;
        damageable->OnHit();
        if (avatar)
            OnAvatarHit(*avatar);
    }
}

bool GeneralBullet::Spares(const BaseAvatar& avatar) const
{
    const auto state = GameManager::GameState();
    return m_TargetAvatar == &avatar || (state && state->MyAvatar && Targets::AreTeamMates(*state->MyAvatar, avatar));
}

void GeneralBullet::PlayImpactSound()
{
    if (m_ImpactSounds.empty())
        return;
    m_Audio->Pitch = Random::Range(1.0f, HIGHEST_PITCH) * Time::Scale;
    AudioManager::Instance()->PlayRandomSFX(m_ImpactSounds, m_Audio);
}

void GeneralBullet::ShowFlying(bool isFlying) const
{
    if (m_InFlight)
        m_InFlight->SetActive(isFlying);
    if (m_OnArrival)
        m_OnArrival->SetActive(!isFlying);
}

void GeneralBullet::MoveTo(const glm::vec3& position)
{
    Object().SetPosition(position);
    for (const auto& trail : m_Trails)
        trail.Line->Points.back() = position;
}

void GeneralBullet::BendTrail()
{
    for (const auto& trail : m_Trails)
        trail.Line->Points.push_back(Object().Position());
}

COMPONENT(GeneralBullet)
