#pragma once

#include "hud/labels/PlayerLabelUIItem.h"
#include "ui/views/BaseUIViewController.h"

#include <map>

class Template;

/// Writes the names of the local player's team over their heads, and shows the health of props.
class PlayerLabelUIViewController : public BaseUIViewController<PlayerLabelUIViewController>
{
public:
    /// Makes a label that is the caller's to enable, and that stays as long as the HUD.
    Ref<PlayerLabelUIItem> CreateLabel(const std::string& text, Ref<SceneObject> target, float range) const;

    /// Give a player a label, unless he has one: any player, or one who is of the local player's team.
    void CreatePlayerLabel(const BaseAvatar& avatar, bool enableHealth);
    void AddPlayerLabel(uint8_t photonNumber);

    /// Gives a prop a health bar, unless it has one; and brings that up to date.
    void CreatePropLabel(PropBase& prop);
    void UpdatePropLabel(int32_t id) const;

    /// Take labels away: a player's, those of players who are gone, or those of all players and props.
    void RemovePlayerLabel(uint8_t photonNumber);
    void CleanDeadLabels();
    void RemoveAllLabels();

    /// Starts or stops the labels of all players and props; hides them until they next look.
    void EnableLabels(bool isEnabled) const;
    void HideLabels() const;

    DESCRIBE_AFTER(BaseUIViewController, PlayerLabelUIViewController, m_PlayerLabelContainer, m_PlayerLabelTemplate,
                   m_FriendlyRange, m_EnemyRange)

private:
    bool SubscribeEvents() const override { return true; }
    void OnUpdate() override;
    void OnOpenStart() override { EnableLabels(true); }
    void OnCloseStart() override { EnableLabels(false); }

    void OnPlayerRespawn(const PlayerRespawnEvent& event) override;
    void OnPlayerDied(const PlayerDiedEvent& event) override { RemovePlayerLabel(event.PhotonNumber); }
    void OnPlayerLeft(const PlayerLeftEvent& event) override { RemovePlayerLabel(event.PhotonNumber); }
    void OnPlayerHealth(const PlayerHealthEvent& event) override;
    void OnPropDamaged(const PropDamageEvent& event) override;
    void OnRoundComplete(const RoundCompleteEvent&) override { RemoveAllLabels(); }
    void OnMatchEnd(const MatchEndEvent&) override { RemoveAllLabels(); }
    void OnQuitGame(const QuitGameEvent&) override { RemoveAllLabels(); }

    /// The labels of all players and props.
    std::vector<Ref<PlayerLabelUIItem>> AllLabels() const;

    Ref<SceneObject> m_PlayerLabelContainer;
    Asset<Template> m_PlayerLabelTemplate;
    float m_FriendlyRange = 0; ///< metres; also that of props
    float m_EnemyRange = 0;

    std::map<uint8_t, Ref<PlayerLabelUIItem>> m_PlayerLabels;
    std::map<int32_t, Ref<PlayerLabelUIItem>> m_PropLabels;
};
