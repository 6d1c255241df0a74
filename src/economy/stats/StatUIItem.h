#pragma once

#include "engine/scene/Component.h"
#include "web/records/Characters.h"
#include "web/records/Weapons.h"

class Image;
class Label;

/// One statistic of an item as a bar, and what the next level makes of it.
class StatUIItem : public Component
{
public:
    /// Shows a value in a format, and its place between the least and the most.
    void Setup(std::string name, std::string_view format, float value, float least, float most, float next);

    /// Show a statistic of a weapon at its level and at the next.
    void SetDamage(const Models::WeaponProperties& current, const Models::WeaponProperties& next);
    void SetRange(const Models::WeaponProperties& current, const Models::WeaponProperties& next);
    void SetFireRate(const Models::WeaponProperties& current, const Models::WeaponProperties& next);
    void SetReload(const Models::WeaponProperties& current, const Models::WeaponProperties& next);
    void SetMobility(const Models::WeaponProperties& current, const Models::WeaponProperties& next);
    void SetAccuracy(const Models::WeaponProperties& current, const Models::WeaponProperties& next);

    /// The same for a character.
    void SetHealth(const Models::CharacterProperties& current, const Models::CharacterProperties& next);
    void SetSpeedBoost(const Models::CharacterProperties& current, const Models::CharacterProperties& next);

    /// Shows the difference to the next level, or hides it.
    void DisplayDelta(bool isShown);

    /// Hides the bar and takes it out of use.
    void Reset();

    /// Whether it is in use.
    bool IsActive() const;

    DESCRIBE_AFTER(Component, StatUIItem, m_NameLabel, m_StatLabel, m_StatBar, m_DeltaLabel, m_DeltaBar)

private:
    /// Shows a statistic that counts from 0, by the key of its name.
    void Show(std::string_view key, std::string_view format, float most, float value, float next);

    Ref<Label> m_NameLabel;
    Ref<Label> m_StatLabel;
    Ref<Image> m_StatBar;
    Ref<Label> m_DeltaLabel;
    Ref<Image> m_DeltaBar;
};
