#include "hud/labels/PlayerLabelUIViewController.h"

#include "avatar/players/LocalAvatar.h"
#include "combat/props/HitTarget.h"
#include "combat/props/PropManager.h"
#include "core/flow/GameManager.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Template.h"
#include "match/states/ModeRules.h"
#include "web/cache/GameDataManager.h"

/// Whether a player of a match in a room has the local player's team, which may be none.
static bool SharesTeam(const BaseAvatar& avatar)
{
    const auto me = GameManager::GameState()->MyAvatar;
    return GameManager::IsMultiplayer() && me && avatar.Team() == me->Team();
}

static void ShowHealth(const PlayerLabelUIItem& label, const PropBase& prop)
{
    label.UpdateHealth(prop.Health, GameDataManager::Props.At(prop.PropId())->Health);
}

Ref<PlayerLabelUIItem> PlayerLabelUIViewController::CreateLabel(const std::string& text, Ref<SceneObject> target,
                                                                float range) const
{
    const auto label = m_PlayerLabelTemplate->Instantiate(m_PlayerLabelContainer)->Get<PlayerLabelUIItem>();
    label->SetPlayerLabel(text, target, range);
    return label;
}

void PlayerLabelUIViewController::CreatePlayerLabel(const BaseAvatar& avatar, bool enableHealth)
{
    if (m_PlayerLabels.contains(avatar.PhotonNumber()))
        return;
    const auto& player = *avatar.CharacterState;
    const bool isFriendly = SharesTeam(avatar) && avatar.Team() != TeamID::None;
    const auto label = CreateLabel(player.PlayerName, avatar.Head, isFriendly ? m_FriendlyRange : m_EnemyRange);
    m_PlayerLabels[avatar.PhotonNumber()] = label;
    label->EnableHealthBar(enableHealth);
    label->UpdateHealth(player.Health, player.MaxHealth);
    label->EnableTeamIcon(SharesTeam(avatar) && ModeRules::OfMatch().Rivals == Rivals::OtherTeam);
    label->Object().Name = "PlayerLabel(" + player.PlayerName + ")";
}

void PlayerLabelUIViewController::AddPlayerLabel(uint8_t photonNumber)
{
    const auto avatar = GameManager::GameState()->FindAvatar(photonNumber);
    if (avatar && !avatar->IsMe && SharesTeam(*avatar))
        CreatePlayerLabel(*avatar, false);
}

void PlayerLabelUIViewController::CreatePropLabel(PropBase& prop)
{
    if (m_PropLabels.contains(prop.Id))
        return;
    const auto hitTarget = Ref(&prop).As<HitTarget>();
    const auto label = CreateLabel({}, hitTarget ? hitTarget->HealthBarAnchor() : &prop.Object(), m_FriendlyRange);
    m_PropLabels[prop.Id] = label;
    label->EnableHealthBar(true);
    ShowHealth(*label, prop);
    label->Object().Name = Format("PropLabel({0})", prop.PropId());
    label->SetFollowing(true);
}

void PlayerLabelUIViewController::UpdatePropLabel(int32_t id) const
{
    if (!m_PropLabels.contains(id))
        return;
    if (const auto prop = GameManager::GameState()->PropManager().TryGetProp(id))
        ShowHealth(*m_PropLabels.at(id), *prop);
}

void PlayerLabelUIViewController::RemovePlayerLabel(uint8_t photonNumber)
{
    if (const auto entry = m_PlayerLabels.extract(photonNumber))
        entry.mapped()->Object().Destroy();
}

void PlayerLabelUIViewController::CleanDeadLabels()
{
    for (auto entry = m_PlayerLabels.begin(); entry != m_PlayerLabels.end();)
        if (const uint8_t number = entry++->first; !GameManager::GameState()->FindAvatar(number))
            RemovePlayerLabel(number);
}

void PlayerLabelUIViewController::RemoveAllLabels()
{
    for (const auto& label : AllLabels())
        label->Object().Destroy();
    m_PlayerLabels.clear();
    m_PropLabels.clear();
}

void PlayerLabelUIViewController::EnableLabels(bool isEnabled) const
{
    for (const auto& label : AllLabels())
        label->SetFollowing(isEnabled);
}

void PlayerLabelUIViewController::HideLabels() const
{
    for (const auto& label : AllLabels())
        label->SetVisible(false);
}

void PlayerLabelUIViewController::OnUpdate()
{
    BaseUIViewController::OnUpdate();
    CleanDeadLabels();
    const auto game = GameManager::GameState();
    for (const auto& [number, label] : m_PlayerLabels)
        label->SetFollowing(game->MyAvatar && !game->MyAvatar->IsDead && game->FindAvatar(number)->CanBeWatched());
}

void PlayerLabelUIViewController::OnPlayerRespawn(const PlayerRespawnEvent& event)
{
    const auto game = GameManager::GameState();
    if (!game->IsMe(event.PhotonNumber))
        return AddPlayerLabel(event.PhotonNumber);
    for (const auto& [number, avatar] : game->Avatars) // his friends may be others now
    {
        RemovePlayerLabel(number);
        if (avatar->CanBeWatched())
            AddPlayerLabel(number);
    }
    HideLabels();
}

void PlayerLabelUIViewController::OnPlayerHealth(const PlayerHealthEvent& event)
{
    if (m_PlayerLabels.contains(event.PhotonNumber))
        m_PlayerLabels.at(event.PhotonNumber)->UpdateHealth(event.Health, event.MaxHealth);
}

void PlayerLabelUIViewController::OnPropDamaged(const PropDamageEvent& event)
{
    UpdatePropLabel(event.Prop->Id);
}

std::vector<Ref<PlayerLabelUIItem>> PlayerLabelUIViewController::AllLabels() const
{
    std::vector<Ref<PlayerLabelUIItem>> labels;
    for (const auto& [number, label] : m_PlayerLabels)
        labels.push_back(label);
    for (const auto& [id, label] : m_PropLabels)
        labels.push_back(label);
    return labels;
}

COMPONENT(PlayerLabelUIViewController)
