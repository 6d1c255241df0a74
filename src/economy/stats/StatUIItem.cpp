#include "economy/stats/StatUIItem.h"

#include "core/text/GUIUtil.h"
#include "core/text/LocalisationManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

// What fills a bar.
static constexpr float MAX_DAMAGE = 300;
static constexpr float MAX_RANGE = 100; ///< in metres
static constexpr float MAX_RPM = 100;
static constexpr float MAX_RELOAD_TIME = 5; ///< in seconds
static constexpr float MAX_MOBILITY = 150;  ///< in percent, as the next two are
static constexpr float MAX_ACCURACY = 100;
static constexpr float MAX_SPEED = 17.5f;
static constexpr float MAX_HEALTH = 135;

static constexpr float PERCENT = 100;
static constexpr float DELTA_STEPS = 1000; ///< in a unit: finer ones would show the errors of rounding
static constexpr float WORST_SPREAD = 20;  ///< in degrees: no accuracy is left

void StatUIItem::Setup(std::string name, std::string_view format, float value, float least, float most, float next)
{
    m_NameLabel->SetText(std::move(name));
    m_StatLabel->SetText(GUIUtil::FormatNumber(format, value));
    m_StatBar->SetFill((value - least) / (most - least));
    if (const float delta = std::round((next - value) * DELTA_STEPS) / DELTA_STEPS; delta != 0)
    {
        m_DeltaLabel->SetText((delta > 0 ? "+" : "") + GUIUtil::FormatNumber(format, delta));
        m_DeltaBar->SetFill(next / most);
    }
    Object().SetActive(true);
}

void StatUIItem::Show(std::string_view key, std::string_view format, float most, float value, float next)
{
    Setup(LocalisationManager::Get(key), format, value, 0, most, next);
}

void StatUIItem::SetDamage(const Models::WeaponProperties& current, const Models::WeaponProperties& next)
{
    const auto damage = [](auto& weapon) {
        return static_cast<float>(weapon.DamagePerProjectile * weapon.ProjectilesPerShot);
    };
    Show("global.stats.damage", "{0}", MAX_DAMAGE, damage(current), damage(next));
}

void StatUIItem::SetRange(const Models::WeaponProperties& current, const Models::WeaponProperties& next)
{
    Show("global.stats.range", LocalisationManager::Get("global.stats.range_value"), MAX_RANGE, current.Range,
         next.Range);
}

void StatUIItem::SetFireRate(const Models::WeaponProperties& current, const Models::WeaponProperties& next)
{
    Show("global.stats.fire_rate", LocalisationManager::Get("global.stats.fire_rate_value"), MAX_RPM,
         static_cast<float>(current.RoundsPerMinute), static_cast<float>(next.RoundsPerMinute));
}

void StatUIItem::SetReload(const Models::WeaponProperties& current, const Models::WeaponProperties& next)
{
    Show("global.stats.reload", LocalisationManager::Get("global.stats.reload_value"), MAX_RELOAD_TIME,
         current.ReloadTimeSecs, next.ReloadTimeSecs);
}

void StatUIItem::SetMobility(const Models::WeaponProperties& current, const Models::WeaponProperties& next)
{
    Show("global.stats.mobility", "{0}%", MAX_MOBILITY, current.MovementModifier * PERCENT,
         next.MovementModifier * PERCENT);
}

void StatUIItem::SetAccuracy(const Models::WeaponProperties& current, const Models::WeaponProperties& next)
{
    const auto accuracy = [](auto& weapon) { return (1 - weapon.Spread / WORST_SPREAD) * PERCENT; };
    Show("global.stats.accuracy", "{0}", MAX_ACCURACY, accuracy(current), accuracy(next));
}

void StatUIItem::SetHealth(const Models::CharacterProperties& current, const Models::CharacterProperties& next)
{
    Show("global.stats.health", "{0}", MAX_HEALTH, current.MaxHealth, next.MaxHealth);
}

void StatUIItem::SetSpeedBoost(const Models::CharacterProperties& current, const Models::CharacterProperties& next)
{
    Show("global.stats.speed", "{0:0.0}", MAX_SPEED, (current.Mobility - 1) * PERCENT, (next.Mobility - 1) * PERCENT);
}

void StatUIItem::DisplayDelta(bool isShown)
{
    m_DeltaBar->Object().SetActive(isShown);
    m_DeltaLabel->Object().SetActive(isShown);
}

void StatUIItem::Reset()
{
    m_DeltaBar->SetFill(0);
    m_DeltaLabel->SetText("");
    Object().SetActive(false);
}

bool StatUIItem::IsActive() const
{
    return Object().IsActiveSelf();
}

COMPONENT(StatUIItem)
