#pragma once

#include "ui/views/BaseUIViewController.h"

class CooldownUIItem;
class Template;
class Texture;

/// Shows the power-ups that the local player has, and how long each still lasts.
class CooldownUIViewController : public BaseUIViewController<CooldownUIViewController>
{
public:
    /// Shows a power-up for some seconds.
    void AddCooldown(PowerupType type, Asset<Texture> icon, float seconds);

    /// The item that shows a type, or else one that is free.
    Ref<CooldownUIItem> GetOrCreateItem(PowerupType type);

    /// Hides all items.
    void ClearAll() const;

    UIGroup Group() const override { return UIGroup::HUD; }

    DESCRIBE_AFTER(BaseUIViewController, CooldownUIViewController, m_CooldownItemTemplate, m_CooldownItemContainer,
                   m_SpeedBoosterIcon, m_DamageBoosterIcon)

private:
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;
    void OnPowerupReceived(const PowerupEvent& event) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override { OnLifeChanged(event.PhotonNumber); }
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override { OnLifeChanged(event.PhotonNumber); }
    void OnLifeChanged(uint8_t photonNumber) const;

    Asset<Template> m_CooldownItemTemplate;
    Ref<SceneObject> m_CooldownItemContainer;
    Asset<Texture> m_SpeedBoosterIcon;
    Asset<Texture> m_DamageBoosterIcon;
    std::vector<Ref<CooldownUIItem>> m_CooldownItems;
};
