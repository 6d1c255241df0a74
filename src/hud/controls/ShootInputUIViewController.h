#pragma once

#include "ui/views/BaseUIViewController.h"

class Image;
class LocalAvatar;
class Rect;
class Texture;

/// The button that fires for as long as it's held. It goes along with the thumb, which aims meanwhile.
class ShootInputUIViewController : public BaseUIViewController<ShootInputUIViewController>
{
public:
    /// Begins to fire, if the player may; and ends to.
    void OnShootStart();
    void OnShootEnd();

    /// Shows the button when there is something to shoot or strike with; who is infected has claws.
    void SetVisibility() const;
    bool ValidateShootButton() const;

    DESCRIBE_AFTER(BaseUIViewController, ShootInputUIViewController, m_ShootButton, m_ShootButtonVisual, m_Icon,
                   m_ShootIcon, m_ClawsIcon, OnShootStart, OnShootEnd)

private:
    bool SubscribeEvents() const override { return true; }
    void OnLateUpdate() override;
    void OnOpenStart() override;
    void OnCloseStart() override { OnShootEnd(); }
    void OnKitEquip(const KitEquipEvent& event) override;
    void OnCustomHUDToggle(const CustomHUDToggleEvent& event) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override;
    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnAreaChange(const AreaChangeEvent& event) override;

    Ref<SceneObject> m_ShootButton;
    Ref<Rect> m_ShootButtonVisual;
    Ref<Image> m_Icon;
    Asset<Texture> m_ShootIcon;
    Asset<Texture> m_ClawsIcon;
    Ref<LocalAvatar> m_BaseAvatar;
    bool m_Shooting = false;
    bool m_Customizing = false;
};
